import { type ComponentProps, memo, type ReactNode, type RefObject, useEffect, useRef } from 'react';
import { getRenderedText } from '../dom/page-text';
import { ScreenReaderText } from './screen-reader-text';

interface LiveAnnouncerProps extends Omit<ComponentProps<'span'>, 'ref'> {
  /** Interrupts what the screen reader is saying. */
  assertive?: boolean;
  /** In milliseconds. A render within it starts the wait anew. */
  delay?: number;
  /** Shows the children too, in an element that takes the `id`. */
  visible?: boolean;
  tagName?: 'span' | 'div';
  /** Announced in place of the children: texts, and elements whose text counts. */
  source?: ReadonlyArray<string | RefObject<HTMLElement | null> | null | undefined>;
  children?: ReactNode;
}

/** Has screen readers say its text, and say it again whenever it changed. */
export const LiveAnnouncer = memo(function LiveAnnouncer({
  assertive = false,
  delay = 10,
  visible = false,
  tagName: Tag = 'span',
  source,
  children,
  id,
  ...props
}: LiveAnnouncerProps) {
  const content = useRef<HTMLSpanElement & HTMLDivElement>(null);
  const live = useRef<HTMLSpanElement>(null);

  useEffect(() => {
    function announce() {
      const text = source ? joinSources(source) : getRenderedText(content.current);
      if (live.current && text && text !== live.current.textContent) live.current.textContent = text;
    }
    if (delay === 0) return announce();
    const timer = setTimeout(announce, delay);
    return () => clearTimeout(timer);
  });

  return (
    <>
      {visible && !source && (
        <Tag ref={content} id={id}>
          {children}
        </Tag>
      )}
      <ScreenReaderText {...props}>
        {!visible && !source && (
          // A link in it is already on the page, where Tab is to find it once.
          <Tag ref={content} aria-hidden="true" inert>
            {children}
          </Tag>
        )}
        <span ref={live} aria-atomic="true" aria-live={assertive ? 'assertive' : 'polite'} />
      </ScreenReaderText>
    </>
  );
});

function joinSources(source: NonNullable<LiveAnnouncerProps['source']>): string {
  return source
    .map((entry) => (typeof entry === 'string' ? entry : getRenderedText(entry?.current)))
    .filter(Boolean)
    .join(' ');
}
