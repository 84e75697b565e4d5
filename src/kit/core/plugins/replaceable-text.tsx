import { clsx } from 'clsx';
import type { ReactNode, Ref } from 'react';
import type { ReplacementType } from './discovered-content';

interface ReplaceableTextProps {
  replacementType: ReplacementType;
  textRef: Ref<HTMLDivElement>;
  replacementRef: Ref<HTMLDivElement>;
  className?: string | undefined;
  /** The class that only the original text has, while nothing replaces it. */
  ownClassName: string | undefined;
  children: ReactNode;
}

/** A message's header or content, and the place for what a script outside the kit shows instead. */
export function ReplaceableText({
  replacementType,
  textRef,
  replacementRef,
  className,
  ownClassName,
  children,
}: ReplaceableTextProps) {
  const isOriginal = replacementType === 'original';
  return (
    <>
      <div ref={textRef} className={clsx(className, isOriginal && ownClassName)} hidden={!isOriginal}>
        {children}
      </div>
      <div ref={replacementRef} className={className} hidden={replacementType !== 'replaced'} />
    </>
  );
}
