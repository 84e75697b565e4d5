import { useMemo, useState } from 'react';

/** Measures lines in the font of the hidden SVG text that takes the ref, each once. Until it exists all is 0. */
export function useTextMeasure() {
  const [element, virtualTextRef] = useState<SVGTextElement | null>(null);

  const measure = useMemo(() => {
    const sizes = new Map<string, { width: number; height: number }>();
    return (line: string) => {
      const known = sizes.get(line);
      // What was measured while the chart was hidden has no width.
      if (known?.width) return known;
      if (!element) return { width: 0, height: 0 };
      element.textContent = line;
      const size = { width: element.getComputedTextLength(), height: element.getBBox().height };
      element.textContent = '';
      sizes.set(line, size);
      return size;
    };
  }, [element]);

  return { measure, virtualTextRef };
}
