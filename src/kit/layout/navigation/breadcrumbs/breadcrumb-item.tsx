import { clsx } from 'clsx';
import { type HTMLAttributes, type MouseEvent, useRef, useState } from 'react';
import { isPlainPrimaryClick } from '#src/kit/core/events/keys';
import { useAnchorHref } from '#src/kit/core/events/safe-href';
import { funnelKeyAttribute } from '#src/kit/core/funnel/funnel-selectors';
import { createExclusiveTooltipHook } from '#src/kit/core/overlay/exclusive-tooltips';
import { Tooltip } from '#src/kit/core/overlay/tooltip';
import { InternalIcon } from '#src/kit/display/icon/icon';
import type { Breadcrumb, BreadcrumbHandlers } from './breadcrumb';
import styles from './breadcrumbs.module.css';

interface BreadcrumbItemProps extends BreadcrumbHandlers {
  item: Breadcrumb;
  /** The current page, which is no link. */
  isLast: boolean;
  /** Only there to be measured. */
  isGhost?: boolean;
  isTruncated?: boolean;
}

export function BreadcrumbItem({
  item,
  isLast,
  isGhost = false,
  isTruncated = false,
  onClick,
  onFollow,
}: BreadcrumbItemProps) {
  function handleClick(event: MouseEvent) {
    if (isPlainPrimaryClick(event)) onFollow(item, event);
    onClick(item, event);
  }
  return (
    <div className={clsx(styles.item, isLast && styles.last)}>
      <TruncatedBreadcrumbItem
        item={item}
        isLast={isLast}
        isTruncated={isTruncated}
        anchorAttributes={isGhost ? { tabIndex: -1 } : { onClick: handleClick }}
        // The page's name is that of the task on it.
        textAttributes={isLast && !isGhost ? funnelKeyAttribute('funnel-name') : {}}
      />
      {!isLast && <InternalIcon name="angle-right" size="small" className={styles.separator} />}
    </div>
  );
}

interface TruncatedBreadcrumbItemProps {
  item: Breadcrumb;
  isLast: boolean;
  isTruncated: boolean;
  anchorAttributes: HTMLAttributes<HTMLAnchorElement>;
  textAttributes: object;
}

const useExclusiveTooltip = createExclusiveTooltipHook();

/** Tells its whole text in a tooltip while a part of it is cut off. */
function TruncatedBreadcrumbItem({
  item,
  isLast,
  isTruncated,
  anchorAttributes,
  textAttributes,
}: TruncatedBreadcrumbItemProps) {
  const anchor = useRef<HTMLAnchorElement>(null);
  const textRef = useRef<HTMLSpanElement>(null);
  const href = useAnchorHref(anchor, item.href ?? '#');

  const [isTooltipShown, setTooltipShown] = useState(false);
  const show = () => setTooltipShown(true);
  const hide = () => setTooltipShown(false);
  useExclusiveTooltip(isTooltipShown, hide);
  // Or the tooltip would come up by itself when the text is cut off again.
  if (isTooltipShown && !isTruncated) hide();
  const listeners = isTruncated && { onFocus: show, onBlur: hide, onMouseEnter: show, onMouseLeave: hide };

  const text = (
    <span {...textAttributes} ref={textRef} className={styles.text}>
      {item.text}
    </span>
  );
  return (
    <>
      {isLast ? (
        // The keyboard reaches the text for its tooltip.
        <span className={styles.anchor} tabIndex={isTruncated ? 0 : undefined} {...listeners}>
          {text}
        </span>
      ) : (
        <a ref={anchor} href={href} className={styles.anchor} {...anchorAttributes} {...listeners}>
          {text}
        </a>
      )}
      {isTooltipShown && <Tooltip trackRef={textRef} value={item.text} size="medium" />}
    </>
  );
}
