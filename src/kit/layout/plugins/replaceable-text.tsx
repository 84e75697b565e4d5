import type { ReactNode, Ref } from 'react';
import type { ReplacementType } from './discovered-content';

interface ReplaceableTextProps {
  replacementType: ReplacementType;
  textRef: Ref<HTMLDivElement>;
  replacementRef: Ref<HTMLDivElement>;
  className?: string | undefined;
  children: ReactNode;
}

/** A message's header or content, and the place for what a script outside the kit shows instead. */
export function ReplaceableText({
  replacementType,
  textRef,
  replacementRef,
  className,
  children,
}: ReplaceableTextProps) {
  return (
    <>
      <div ref={textRef} className={className} hidden={replacementType !== 'original'}>
        {children}
      </div>
      <div ref={replacementRef} className={className} hidden={replacementType !== 'replaced'} />
    </>
  );
}
