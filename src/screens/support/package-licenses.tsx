import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { appConfig } from '#src/model/app-config';
import { Alert, ExpandableSection, Spinner } from '#src/widgets/kit-facade';
import styles from './support.module.css';

/** An entry of the file that the build writes, from the packages whose code it took. */
interface PackageLicense {
  name: string;
  version: string;
  identifier?: string;
  text?: string;
}

/** The notices that the packages in this program ask to be passed on. Fetched only for who opens them. */
export function PackageLicenses() {
  const { t } = useTranslation();
  const [isOpen, setOpen] = useState(false);
  return (
    <ExpandableSection
      headerText={t('legal.package_licenses')}
      expanded={isOpen}
      data-cy="package-licenses"
      onChange={({ detail }) => setOpen(detail.expanded)}
    >
      {isOpen && <LicenseList />}
    </ExpandableSection>
  );
}

function LicenseList() {
  const { t } = useTranslation();
  const [licenses, setLicenses] = useState<PackageLicense[] | 'failed'>();
  useEffect(() => {
    fetch('/licenses.json', { signal: AbortSignal.timeout(appConfig.timeOut) })
      .then((response) => (response.ok ? response.json() : 'failed'))
      .then(setLicenses, () => setLicenses('failed'));
  }, []);

  if (!licenses) return <Spinner />;
  if (licenses === 'failed') return <Alert type="error">{t('errors.download')}</Alert>;
  return licenses.map(({ name, version, identifier, text }) => (
    <details key={`${name}@${version}`} className={styles.package}>
      <summary>
        {name} <span className={styles.muted}>{[version, identifier].filter(Boolean).join(' · ')}</span>
      </summary>
      <pre>{text ?? identifier}</pre>
    </details>
  ));
}
