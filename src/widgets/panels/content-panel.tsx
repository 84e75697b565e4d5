/*
 * Draws a panel from an optional header, the content and an optional footer. `ContentPanel` hands
 * title, description, actions and icon on to `ContentPanelHeader`, which puts title and buttons on
 * one line and the description below. That header is exported too, and can stand without the
 * panel. The remaining props of a `div` go to the panel's outer element.
 */
import { clsx } from 'clsx';
import type { ComponentProps, ReactNode } from 'react';
import type { IconName } from '#src/kit/display/icon/icon';
import { useIsMobile } from '#src/store/use-is-mobile';
import { ActionRow } from './action-row';
import styles from './content-panel.module.css';
import { HeadingWithCount } from './heading-with-count';

interface PanelHeaderProps {
  title?: ReactNode;
  count?: string | number;
  description?: ReactNode;
  /** Buttons at the end of the title's line. */
  actions?: ReactNode;
  /**
   * Stands before the title. By itself it brings no header to a panel.
   */
  iconName?: IconName;
}

/**
 * The header's names are taken out of the `div` props first, since `title` is a plain string there
 * and can be any node here.
 */
interface ContentPanelProps
  extends Omit<PanelHeaderProps, 'count'>,
    Omit<ComponentProps<'div'>, keyof PanelHeaderProps> {
  /** Stands in parentheses after the title. */
  countString?: string;
  footer?: ReactNode;
  /** Lets the content reach to the panel's edges. */
  noContentGutter?: boolean;
  /** Has such content fill the panel's height. */
  stretchContent?: boolean;
  fillHeight?: boolean;
  noMargin?: boolean;
}

/** The white panel that all content stands on. Every element in it is a section with the panel's padding. */
export function ContentPanel({
  title,
  countString,
  description,
  actions,
  iconName,
  footer,
  noContentGutter = false,
  stretchContent = false,
  fillHeight = false,
  noMargin = false,
  className,
  children,
  ...props
}: ContentPanelProps) {
  // A header needs a title, a description or actions; a count alone draws none. `stretchContent`
  // counts only together with `noContentGutter`, because otherwise the children get no wrapper
  // that could stretch.
  return (
    <div
      {...props}
      className={clsx(
        'content-panel',
        styles.panel,
        fillHeight && styles.filling,
        !noMargin && styles.spaced,
        className,
      )}
    >
      {(title || description || actions) && (
        <ContentPanelHeader
          title={title}
          count={countString}
          description={description}
          actions={actions}
          iconName={iconName}
        />
      )}
      {children && noContentGutter ? (
        <div className={clsx(styles.flush, stretchContent && styles.stretched)}>{children}</div>
      ) : (
        children
      )}
      {footer && <div className={styles.footer}>{footer}</div>}
    </div>
  );
}

interface ContentPanelHeaderProps extends PanelHeaderProps {
  'data-cy'?: string;
  className?: string;
  /** Stand in for a title. */
  children?: ReactNode;
}

/**
 * Without a title the `children` become the heading, but only if there are no actions; with
 * actions the buttons stand alone on the line.
 */
export function ContentPanelHeader({
  title,
  count,
  description,
  actions,
  iconName,
  className,
  children,
  'data-cy': dataCy,
}: ContentPanelHeaderProps) {
  const isMobile = useIsMobile();
  return (
    <div
      className={clsx(styles.header, actions && styles.busy, isMobile && styles.mobile, className)}
      data-cy={dataCy}
    >
      <div className={styles.line}>
        {(title || !actions) && (
          <div className={styles.title}>
            <HeadingWithCount title={title ?? children} count={count} iconName={iconName} />
          </div>
        )}
        {actions && <ActionRow>{actions}</ActionRow>}
      </div>
      {description && <div className={styles.description}>{description}</div>}
    </div>
  );
}
