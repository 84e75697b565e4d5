import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { getHistory } from '#src/routing/hash-history';
import { useLocation } from '#src/routing/use-location';
import { Link } from '../kit-facade';
import { ContentPanel } from '../panels/content-panel';

const loopTime = 1000;
let lastNotFound = 0;

/** Leads to the start, unless that is where the user was sent a moment ago: it would go round in circles. */
export function NotFound() {
  const { t } = useTranslation();
  const [isRepeated] = useState(() => Date.now() - lastNotFound <= loopTime);
  const { pathname } = useLocation();
  useEffect(() => {
    // A page that only waits for the next one to arrive leads nowhere any more.
    if (isRepeated || pathname !== getHistory().location.pathname) return;
    lastNotFound = Date.now();
    getHistory().replace('/');
  }, [isRepeated, pathname]);

  return (
    isRepeated && (
      <ContentPanel title={t('navigation.not_found_title')}>
        <div>
          <p>{t('navigation.not_found')}</p>
          <Link href="#/">{t('navigation.back_to_home')}</Link>
        </div>
      </ContentPanel>
    )
  );
}
