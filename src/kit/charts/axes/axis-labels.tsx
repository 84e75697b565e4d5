// biome-ignore-all lint/a11y: the rules take an SVG group for a control, and ask for HTML in its place.
import type { ReactNode, Ref } from 'react';
import { useKitI18n } from '#src/kit/core/contexts/kit-text';
import styles from './axes.module.css';
import type { ChartAxisProps } from './tick-labels';

interface AxisLabelsProps extends Pick<ChartAxisProps, 'title' | 'ariaRoleDescription'> {
  virtualTextRef: Ref<SVGTextElement>;
  transform?: string;
  children: ReactNode;
}

/** The labels of one axis, and the hidden text in which they are measured. */
export function AxisLabels({
  title,
  ariaRoleDescription,
  virtualTextRef,
  transform,
  children,
}: AxisLabelsProps) {
  const i18n = useKitI18n('[charts]');
  return (
    <g
      className={styles.labels}
      transform={transform}
      role="list"
      aria-label={title}
      aria-roledescription={i18n('i18nStrings.chartAriaRoleDescription', ariaRoleDescription)}
      aria-hidden="true"
    >
      {children}
      <text ref={virtualTextRef} visibility="hidden" />
    </g>
  );
}
