/*
 * Lays out the band's name, actions and facts, and names the section after what it shows.
 */
import { Children, type ReactNode } from 'react';
import styles from './area.module.css';

interface BandHeaderProps {
  name?: string;
  /** Side by side below the name; an empty one is left out. */
  facts: ReactNode[];
  'data-cy': string;
  /** The actions. */
  children: ReactNode;
}

/**
 * Empty facts are dropped before the index is counted, so ['', 'Hall'] shows Hall without a bar
 * before it. Children.map also gives the fragments their keys, which a plain map would not.
 */
export function BandHeader({ name, facts, 'data-cy': dataCy, children }: BandHeaderProps) {
  return (
    <section className={styles.header} aria-label={name} data-cy={dataCy}>
      <h1 className={styles.name} title={name}>
        {name}
      </h1>
      <div className={styles.actions}>{children}</div>
      <div className={styles.facts}>
        {Children.map(facts.filter(Boolean), (fact, index) => (
          <>
            {index > 0 && <span aria-hidden="true"> | </span>}
            <span>{fact}</span>
          </>
        ))}
      </div>
    </section>
  );
}
