import { memo, type ReactNode, useEffect, useState } from 'react';
import { AppNavigationContainer } from '@/common/navigation/AppNavigationContainer';
import { lazyScreen, WhileFetching } from '@/common/navigation/lazyScreen';
import { RootStack } from '@/common/navigation/RootStack';
import type { RouteName } from '@/common/navigation/routeNames';
import { workflowStateSelectors } from '@/common/workflow/selectors';
import { appStartFinished } from '@/core/appEvents/actions';
import { ConnectivityChange } from '@/core/connectivity/ConnectivityChange';
import { AppPerformanceMetricsRoot } from '@/core/performanceMetrics/AppPerformanceMetricsRoot';
import { CrashBoundary } from '@/core/recovery/CrashBoundary';
import { useAppSelector } from '@/core/store/select';
import { FloatingFrame } from '@/feature/schedule/addMenu/components/FloatingFrame';
import { withAddButtonAndMenu } from '@/feature/schedule/addMenu/components/withAddButtonAndMenu';
import { fetchAhead } from '@/platform/codeFetching/fetchAhead';
import { loadFonts } from '@/platform/fonts/fonts';
import { lostPhoto } from '@/platform/photoLibrary/lostPhoto';
import { activity } from '@/platform/restart/activity';
import { firstRoute } from '@/root/firstRoute';
import { Providers } from '@/root/Providers';
import { routes } from '@/root/routes';
import { persistor, start, store } from '@/root/store';
import { watchPhone } from '@/root/watchPhone';
import { NPS } from '@/ui/dialogs/nps/NPS';
import { findSplashPictures, PEKSplash } from '@/ui/launch/splash/PEKSplash';
import { splashController } from '@/ui/launch/splash/splashController';
import { MissingScreen } from '@/ui/loading/MissingCode';

/** In milliseconds. After this time the first screen has been rendered, and work that it doesn't need can start. */
const STILL = 300;

const splashPictures = findSplashPictures();

/**
 * The floating menus render again whenever the screen in front changes. `memo` prevents all screens from rendering with
 * them.
 */
const ScreensWithMenu = withAddButtonAndMenu(memo(RootStack));

/** Signs in demo users. Only builds for the sandbox (the test server) contain this code. */
const demo: typeof import('@/root/demo') | undefined = process.env.EXPO_PUBLIC_SANDBOX
  ? require('@/root/demo')
  : undefined;
/** The catalogue of all components, for developers. Loaded only if the page's address requests it. */
const WholeCatalogue = process.env.EXPO_PUBLIC_SANDBOX
  ? lazyScreen(() => import('@/root/catalogue/WholeCatalogue'), 'WholeCatalogue')
  : undefined;
const isCatalogue = Boolean(demo?.asked.has('catalogue'));
const showFirst = async () => {
  await start();
  await demo?.enterAsked();
  const state = store.getState();
  const unfinished = workflowStateSelectors.routeState(state)?.routes ?? [];
  const names = [firstRoute(state), ...unfinished.map(({ name }) => name as RouteName)];
  await Promise.all(names.map((name) => routes[name]?.screen.fetch?.()));
};
const started = Promise.all([showFirst(), loadFonts(), splashPictures]);
watchPhone(isCatalogue);

export function Root() {
  const [isRestored, setRestored] = useState(false);
  useEffect(() => {
    started.then(() => setRestored(true));
  }, []);
  return (
    <CrashBoundary>
      {/* Mount the app only after the stored state has been restored, so that the first screen renders only once. */}
      {isRestored && (
        <Providers>
          <AppPerformanceMetricsRoot dispatch={store.dispatch}>
            <FirstScreen />
          </AppPerformanceMetricsRoot>
          <Later>{() => <NPS />}</Later>
        </Providers>
      )}
      <PEKSplash pictures={splashPictures} />
    </CrashBoundary>
  );
}

/** Mounts its children after the first screen has appeared, since they aren't needed earlier. */
const Later = ({ children }: { children: () => ReactNode }) =>
  useAppSelector(({ readiness }) => readiness.started) ? children() : null;

function FirstScreen() {
  useEffect(() => {
    splashController.setAppReady();
    // Android may have unmounted the app while its JavaScript kept running. Then the work that follows a start must not be done
    // again.
    if (store.getState().readiness.started) {
      activity.isLost = true;
      return lostPhoto.handleNewWindow();
    }
    fetchAhead();
    const timer = setTimeout(() => {
      store.dispatch(appStartFinished());
      persistor.restoreRest();
    }, STILL);
    return () => clearTimeout(timer);
  }, []);
  return WholeCatalogue && isCatalogue ? <WholeCatalogue /> : <Screens />;
}

const missingScreen = <MissingScreen />;
const ScreenFrame = ({ name, children }: { name: string; children: ReactNode }) => (
  <FloatingFrame name={name}>
    <WhileFetching value={missingScreen}>{children}</WhileFetching>
  </FloatingFrame>
);

function Screens() {
  return (
    <AppNavigationContainer>
      <ScreensWithMenu routes={routes} initialRouteName={firstRoute(store.getState())} Frame={ScreenFrame} />
      <Later>{() => <ConnectivityChange />}</Later>
    </AppNavigationContainer>
  );
}
