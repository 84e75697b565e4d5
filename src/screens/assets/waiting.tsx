import { useTranslation } from 'react-i18next';
import { Spinner } from '#src/widgets/kit-facade';
import styles from './waiting.module.css';

/** Stands in the middle of the room that what is loading will take. */
export function Waiting({ 'data-cy': dataCy }: { 'data-cy'?: string }) {
  const { t } = useTranslation();
  return (
    <div role="status" aria-label={t('common.loading')} className={styles.waiting} data-cy={dataCy}>
      <Spinner size="big" variant="disabled" />
    </div>
  );
}
