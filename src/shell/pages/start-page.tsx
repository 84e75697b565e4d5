import { useCurrentLocation } from '../access/locations';
import { Container, Header } from '../widgets/kit-facade';

/** Where a user stands after signing in: at one of the plant's locations. */
export function StartPage() {
  const location = useCurrentLocation();
  return (
    <Container
      header={
        <Header variant="h1" description={location?.Address}>
          {location?.DisplayName}
        </Header>
      }
    />
  );
}
