import type { ReactNode } from 'react';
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
export function ChoiceRow({ text, icon, ...props }: ChoiceRowProps) {
  return (
    <li>
      <UnstyledButton {...props} className={styles.choice}>
        {icon}
        <span className={styles.text}>{text}</span>
        <Icon name="angle-right" variant="subtle" />
      </UnstyledButton>
    </li>
  );
}
