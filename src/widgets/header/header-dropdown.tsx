/*
 * Draws a header button that opens a menu beneath it, along with the pieces that fill such a menu.
 * Whether it is open is state of the button alone: a click toggles it, while the hooks for outside
 * events and for dismissal can merely close it. The content is mounted just while the menu is
 * open, so it loses its own state on closing.
 */
import { clsx } from 'clsx';
import { type ComponentProps, type CSSProperties, type ReactNode, useRef, useState } from 'react';
import { useAppContext } from '#src/context/app-context';
import type { Focusable } from '#src/kit/core/hooks/use-refs';
import type { IconName } from '#src/kit/display/icon/icon';
import { UnstyledButton } from '../buttons/plain-buttons';
import { Icon } from '../kit-facade';
import { useFocusReturn } from '../use-focus-return';
import { HeaderButton } from './header-button';
import styles from './header-dropdown.module.css';
import { useClickOutside } from './use-click-outside';
import { useDropdownDismiss } from './use-dropdown-dismiss';

interface DropdownMenuButtonProps {
  text?: string;
  /** Seen in place of the text where the bar is short of room. */
  iconName: IconName;
  /** Whose end the menu is flush with: the button's, or that of the bar it stands in. */
  relativeTo: 'button' | 'screen';
  /**
   * Bounds the menu, not the button. When left out, no inline limit is set.
   */
  minWidth?: string;
  maxWidth?: string;
  'data-cy'?: string;
  children: ReactNode;
}

/** A button of the header with a menu under it. */
export function DropdownMenuButton({
  text,
  iconName,
  relativeTo,
  minWidth,
  maxWidth,
  'data-cy': dataCy,
  children,
}: DropdownMenuButtonProps) {
  const { desktopHeaderFontSize } = useAppContext().brandConfig;
  const [isOpen, setOpen] = useState(false);
  // Encloses the button as well as the menu. Were the button outside, its `mousedown` would close
  // the menu and the click after it would open it again.
  const frame = useRef<HTMLDivElement>(null);
  const button = useRef<Focusable>(null);
  // Sets a fixed value instead of toggling, as one press outside may call it twice, by `mousedown`
  // and then by `focusin`, and also while the menu is closed.
  const close = () => setOpen(false);
  useClickOutside(frame, close);
  useDropdownDismiss(isOpen, close);
  useFocusReturn(isOpen, button);
  return (
    <div
      ref={frame}
      className={clsx(styles.frame, relativeTo === 'button' && styles.anchor)}
      data-cy={dataCy}
    >
      <HeaderButton
        ref={button}
        iconName={isOpen ? 'caret-up-filled' : 'caret-down-filled'}
        iconAlign="right"
        ariaExpanded={isOpen}
        onClick={() => setOpen(!isOpen)}
      >
        <Icon name={iconName} className={styles.icon} />
        <span className={styles.text} style={{ fontSize: desktopHeaderFontSize }}>
          {text}
        </span>
      </HeaderButton>
      {isOpen && (
        <div className={styles.menu} style={{ minInlineSize: minWidth, maxInlineSize: maxWidth }}>
          {children}
        </div>
      )}
    </div>
  );
}

export function DropdownMenuItem({ children }: { children: ReactNode }) {
  return <div className={styles.item}>{children}</div>;
}

interface DropdownMenuActionProps extends ComponentProps<typeof UnstyledButton> {
  hoverColor?: string;
}

/**
 * The class and style come after the spread, so they win over any `className` or `style` a caller
 * passes.
 */
export function DropdownMenuAction({ hoverColor, ...props }: DropdownMenuActionProps) {
  // React's style type knows no custom properties, hence the wider type. Without a colour the
  // property stays unset.
  const style: CSSProperties & { '--hover-color'?: string } = { '--hover-color': hoverColor };
  return <UnstyledButton {...props} className={clsx(styles.item, styles.action)} style={style} />;
}

export function DropdownMenuDivider() {
  return <hr className={styles.divider} />;
}
