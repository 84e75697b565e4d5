import { createRoot } from 'react-dom/client';
import { Provider } from 'react-redux';
import { AppContextProvider } from '#src/context/app-context';
import { startLanguage } from '#src/context/use-user-preferences';
import { switchLanguage } from '#src/i18n/set-up';
import { sleep } from '#src/shared/sleep';
import { getStore } from '#src/store/store';
import { BareFrame } from '#src/widgets/states/bare-frame';
import { CrashPage } from '#src/widgets/states/crash-page';
import { ErrorBoundary } from '#src/widgets/states/error-boundary';
import { App } from '../app/app';
import { signedInProgram } from '../app/top-routes';
import { PauseGate } from './pause-gate';
import { StorageGate } from './storage-gate';
import { watchOtherTabs } from './watch-other-tabs';
import { watchWindowSize } from './watch-window-size';

const longestWaitForTexts = 2000;
/** Only a phone whose place for secrets has fallen silent takes longer. When it answers after all, the program starts. */
const longestStart = 15_000;

/** Brings the program on screen. */
export async function bootstrap() {
  const element = document.getElementById('root');
  if (!element) return;
  const root = createRoot(element);
  const patience = setTimeout(() => root.render(<SlowStart />), longestStart);
  const program = await prepareProgram().catch((error: unknown) => <FailedStart error={error} />);
  clearTimeout(patience);
  root.render(
    <ErrorBoundary showErrorPage bootstrapErrorPage>
      <StorageGate>{program}</StorageGate>
    </ErrorBoundary>,
  );
}

function SlowStart() {
  return (
    <BareFrame>
      <CrashPage />
    </BareFrame>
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
