import { type ComponentProps, type MouseEvent, useRef } from 'react';
import { isPlainPrimaryClick } from '#src/kit/core/events/keys';
import { assertSafeHref, useAnchorHref } from '#src/kit/core/events/safe-href';

interface FollowLinkProps extends Omit<ComponentProps<'a'>, 'ref'> {
  /** The component that a developer is told about when an address is refused. */
  owner: string;
  href: string;
  /** Called on a click that leads there in this page. Others are the browser's alone. */
  onFollow(event: MouseEvent): void;
}

/** The link of every kind of navigation. It never takes a script for an address. */
export function FollowLink({ owner, href, onFollow, children, ...props }: FollowLinkProps) {
  assertSafeHref(owner, href);
  const anchor = useRef<HTMLAnchorElement>(null);
  return (
    <a
      {...props}
      ref={anchor}
      href={useAnchorHref(anchor, href)}
      onClick={(event) => {
        if (isPlainPrimaryClick(event)) onFollow(event);
      }}
    >
      {children}
    </a>
  );
}
