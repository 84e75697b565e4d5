/*
 * Draws the bar above a calendar's pages, with the titles between two buttons. It keeps no state:
 * a click reports a direction, and the owner turns the page and passes new titles. The id of a
 * title is there for the grid below to be labelled by.
 */
import { InternalButton } from '#src/kit/display/buttons/button/button';
import styles from './calendar.module.css';

interface CalendarHeaderProps {
  /** One for each page that is shown. */
  titles: ReadonlyArray<{ id: string; text: string }>;
  previousLabel: string | undefined;
  nextLabel: string | undefined;
  /**
   * -1 goes back, 1 goes on.
   */
  onTurn(pages: 1 | -1): void;
}

export function CalendarHeader({ titles, previousLabel, nextLabel, onTurn }: CalendarHeaderProps) {
  const button = { variant: 'icon', formAction: 'none', className: styles['page-button'] } as const;
  return (
    <div className={styles.header}>
      <InternalButton
        {...button}
        iconName="angle-left"
        ariaLabel={previousLabel}
        onClick={() => onTurn(-1)}
      />
      <h2 className={styles.titles}>
        {titles.map(({ id, text }) => (
          <span key={id} id={id}>
            {text}
          </span>
        ))}
      </h2>
      <InternalButton {...button} iconName="angle-right" ariaLabel={nextLabel} onClick={() => onTurn(1)} />
    </div>
  );
}
