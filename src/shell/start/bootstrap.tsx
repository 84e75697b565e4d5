import { createRoot } from 'react-dom/client';
import { Provider } from 'react-redux';
import { AppContextProvider } from '#src/context/app-context';
import { startLanguage } from '#src/context/use-user-preferences';
import { switchLanguage } from '#src/i18n/set-up';
import { sleep } from '#src/shared/sleep';
import { getStore } from '#src/store/store';
import { ErrorBoundary } from '#src/widgets/states/error-boundary';
import { App } from '../app/app';
import { signedInProgram } from '../app/top-routes';
import { PauseGate } from './pause-gate';
import { StorageGate } from './storage-gate';
import { watchOtherTabs } from './watch-other-tabs';
import { watchWindowSize } from './watch-window-size';

const longestWaitForTexts = 2000;

/** Brings the program on screen. */
export async function bootstrap() {
  const program = await prepareProgram().catch((error: unknown) => <FailedStart error={error} />);
  const root = document.getElementById('root');
  if (!root) return;
  createRoot(root).render(
    <ErrorBoundary showErrorPage bootstrapErrorPage>
      <StorageGate>{program}</StorageGate>
    </ErrorBoundary>,
  );
}

/** Hands the boundary a failure that came before anything was drawn. */
function FailedStart({ error }: { error: unknown }): never {
  throw error;
}

async function prepareProgram() {
  const store = await getStore();
  watchWindowSize(store);
  watchOtherTabs(store);
  // Who is signed in needs the signed-in program next; it comes while texts and first render are under way.
  if (store.getState().identity.sessionToken) void signedInProgram.load();
  // Nobody shall see a language for a moment that isn't theirs. On a slow network it comes later.
  const texts = switchLanguage(startLanguage(store.getState().userSettings)).catch(() => {});
  await Promise.race([texts, sleep(longestWaitForTexts)]);

  return (
    <Provider store={store}>
      <PauseGate>
        <AppContextProvider>
          <App />
        </AppContextProvider>
      </PauseGate>
    </Provider>
  );
}
