import type { ReactNode } from 'react';
import { ignoreSecondTap } from '#src/platform/ignore-second-tap';
import { UnstyledButton } from '#src/widgets/buttons/plain-buttons';
import { Icon } from '#src/widgets/kit-facade';
import styles from './screens.module.css';

export function ChoiceList({ children }: { children: ReactNode }) {
  return <ul className={styles.choices}>{children}</ul>;
}

interface ChoiceRowProps {
  text: string;
  icon?: ReactNode;
  onClick: () => void;
  'data-cy'?: string;
}

/** One button from edge to edge, which a glove can't miss. */
export function ChoiceRow({ text, icon, onClick, ...props }: ChoiceRowProps) {
  // The next screen may have its choices in the same place.
  const choose = () => {
    ignoreSecondTap();
    onClick();
  };
  return (
    <li>
      <UnstyledButton {...props} className={styles.choice} onClick={choose}>
        {icon}
        <span className={styles.text}>{text}</span>
        <Icon name="angle-right" variant="subtle" />
      </UnstyledButton>
    </li>
  );
}
