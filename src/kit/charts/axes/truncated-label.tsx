import { type SVGProps, useLayoutEffect, useRef } from 'react';
import { isRightToLeft } from '../../core/dom/logical-geometry';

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
  const characters = [...text];
  element.textContent = text;
  for (let count = characters.length - 1; count >= 0 && element.getComputedTextLength() > maxWidth; count--) {
    const kept = keepsEnd ? characters.slice(characters.length - count) : characters.slice(0, count);
    element.textContent = `${kept.join('')}…`;
  }
}
