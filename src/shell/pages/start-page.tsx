import { useTranslation } from 'react-i18next';
import { useCurrentLocation } from '../../access/use-locations';
import { Container, Header } from '../../widgets/kit-facade';

/** Names the location that the user is at, in the place of the list of its assets. */
export function StartPage() {
  const { t } = useTranslation();
  const location = useCurrentLocation();
  return (
    <Container
      header={
        <Header variant="h1" description={location?.Address}>
          {location?.DisplayName}
        </Header>
      }
    >
      {t('asset.not_listed_yet')}
    </Container>
  );
}
