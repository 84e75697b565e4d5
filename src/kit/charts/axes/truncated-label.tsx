import { type SVGProps, useLayoutEffect, useRef } from 'react';
import { isRightToLeft } from '#src/kit/core/dom/logical-geometry';

interface TruncatedLabelProps extends Omit<SVGProps<SVGTextElement>, 'ref' | 'children'> {
  text: string;
  maxWidth: number;
}

/** An SVG text that ends in "…" where it would be wider than it may. */
export function TruncatedLabel({ text, maxWidth, ...props }: TruncatedLabelProps) {
  const ref = useRef<SVGTextElement>(null);
  useLayoutEffect(() => {
    if (ref.current) truncateSvgText(ref.current, text, maxWidth, isRightToLeft(ref.current));
  }, [text, maxWidth]);
  return <text ref={ref} {...props} />;
}

function truncateSvgText(element: SVGTextElement, text: string, maxWidth: number, keepsEnd: boolean) {
  // A number goes as a whole: "41" cut to "4…" would tell of another.
  const pieces = text.match(/\d+(?:[.,]\d+)*|./gsu) ?? [];
  element.textContent = text;
  for (let count = pieces.length - 1; count >= 0 && element.getComputedTextLength() > maxWidth; count--) {
    const kept = keepsEnd ? pieces.slice(pieces.length - count) : pieces.slice(0, count);
    element.textContent = `${kept.join('')}…`;
  }
}
