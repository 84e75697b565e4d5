import { type FormattedToken, toText } from '../property-filter-texts';
import styles from './filtering-token.module.css';

interface TokenTriggerProps {
  token: FormattedToken;
  isFreeText: boolean;
}

/** What a token says. Free text that is to occur anywhere needs no more than itself. */
export function TokenTrigger({ token, isFreeText }: TokenTriggerProps) {
  const { propertyLabel, operator, value } = token;
  return (
    <>
      {!isFreeText && `${propertyLabel} `}
      {!(isFreeText && operator === ':') && <span className={styles.operator}>{operator} </span>}
      {toText(value)}
    </>
  );
}
