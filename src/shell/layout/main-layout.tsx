/*
 * Draws the frame that a signed-in user sees: navigation, header, alerts, the asset area and the
 * main element with the current page. The outer component decides only whether there is a frame
 * and which session it belongs to. The inner one runs the background hooks and hands one
 * navigation state to the header and to whichever menu suits the screen. Menus, header, alerts,
 * asset area and background uploads have an error boundary each, so a render error in one leaves
 * the others standing.
 */
import { clsx } from 'clsx';
import { useFeatureFlagRefresh } from '#src/access/use-feature-flag-refresh';
import { useFeatureFlags } from '#src/access/use-feature-flags';
import { useAppContext } from '#src/context/app-context';
import { useCurrentOverlay } from '#src/context/use-current-overlay';
import { mainLayoutElementId } from '#src/model/app-config';
import { DesktopTutorial } from '#src/screens/guidance/desktop-tutorial';
import { usePushNotifications } from '#src/screens/organisation/push/use-push-notifications';
import { currentSession } from '#src/store/session';
import { useAppSelector } from '#src/store/store';
import { useIsMobile } from '#src/store/use-is-mobile';
import { ErrorBoundary } from '#src/widgets/states/error-boundary';
import { AlertArea } from './alert-area';
import { AssetAreaSlot } from './asset-area-slot';
import { AssetListLoader } from './asset-list-loader';
import { BackgroundUploads } from './background-uploads';
import { AppHeader } from './header/app-header';
import styles from './main-layout.module.css';
import { DesktopSideNavigation } from './navigation/desktop-side-navigation';
import { MobileSideMenu } from './navigation/mobile-side-menu';
import { useNavigation } from './navigation/use-navigation';
import { useOfferedPages } from './pages';
import { SignedInShell } from './signed-in-shell';
import { useBrandStyle } from './use-brand-style';
import { useDemonstrationBanner } from './use-demonstration-banner';
import { useGatewayCleanUp } from './use-gateway-clean-up';
import { useNfcReader } from './use-nfc-reader';

/** The frame around every page of a signed-in user, and what runs behind all of them. */
export function MainLayout() {
  const isSignedIn = useAppSelector(({ identity }) => Boolean(identity.sessionToken));
  // Another tab may put one session in the place of another.
  const session = useAppSelector(currentSession);
  // A changed key makes React discard the old frame and mount a new one, so no component state or
  // running effect passes from one session to the next. Signed out, the result is false, which
  // renders nothing.
  return isSignedIn && <Frame key={session} />;
}

function Frame() {
  const isMobile = useIsMobile();
  const { brandConfig } = useAppContext();
  const currentOverlay = useCurrentOverlay();
  const { isFeatureFlagEnabled } = useFeatureFlags();
  const brandStyle = useBrandStyle();
  const isOffered = useOfferedPages();
  // Called once and shared, because on narrow screens the open state is local to this call. With a
  // call of their own, the header and the menu would each hold a different one.
  const navigation = useNavigation();
  useFeatureFlagRefresh();
  useDemonstrationBanner();
  usePushNotifications();
  useNfcReader();
  useGatewayCleanUp();

  // The phone's menu and the modal root stand beside the grid, not in it, so its inert attribute
  // does not reach them while an overlay is open. With hideUI the grid gets a class but stays
  // mounted, and the page keeps its state.
  return (
    <DesktopTutorial isOffered={isOffered}>
      <AssetListLoader />
      <ErrorBoundary>
        <BackgroundUploads />
      </ErrorBoundary>
      {isMobile && (
        <ErrorBoundary>
          <MobileSideMenu {...navigation} />
        </ErrorBoundary>
      )}
      <div
        className={clsx(styles.grid, currentOverlay?.hideUI && styles.hidden)}
        style={brandStyle}
        inert={Boolean(currentOverlay)}
      >
        {!isMobile && (
          <ErrorBoundary>
            <DesktopSideNavigation {...navigation} />
          </ErrorBoundary>
        )}
        <ErrorBoundary>
          <AppHeader {...navigation} />
        </ErrorBoundary>
        <ErrorBoundary>
          <AlertArea />
        </ErrorBoundary>
        <ErrorBoundary>
          <AssetAreaSlot />
        </ErrorBoundary>
        <main
          id={mainLayoutElementId}
          data-cy={mainLayoutElementId}
          className={clsx(styles.main, isMobile && styles.mobile)}
          style={{ backgroundColor: brandConfig.backgroundColor }}
        >
          <SignedInShell />
        </main>
      </div>
      {/* Tells whoever tests a deployment that its flags have arrived. */}
      <div id="modal-root" data-cy={isFeatureFlagEnabled('fesTestGlobal') ? 'flag-enabled' : undefined} />
    </DesktopTutorial>
  );
}
