import { useEffect, useState } from 'react';
import { AppNavigationContainer } from '@/common/navigation/AppNavigationContainer';
import { RootStack } from '@/common/navigation/RootStack';
import { ConnectivityChange } from '@/core/connectivity/ConnectivityChange';
import { AppPerformanceMetricsRoot } from '@/core/performanceMetrics/AppPerformanceMetricsRoot';
import { CrashBoundary } from '@/core/recovery/CrashBoundary';
import { withAddButtonAndMenu } from '@/feature/addMenu/components/withAddButtonAndMenu';
import { loadFonts } from '@/platform/fonts/fonts';
import { asked, enterDemo } from '@/root/demo';
import { firstRoute } from '@/root/firstRoute';
import { MissingScreen } from '@/root/MissingScreen';
import { Providers } from '@/root/Providers';
import { routes } from '@/root/routes';
import { start, store } from '@/root/store';
import { watchPhone } from '@/root/watchPhone';
import { NPS } from '@/ui/nps/NPS';
import { PEKSplash } from '@/ui/splash/PEKSplash';
import { splashController } from '@/ui/splash/splashController';

const ScreensWithMenu = withAddButtonAndMenu(RootStack);

const demo = asked.get('enter') ?? (asked.has('catalogue') ? 'fullClient' : undefined);
const started = Promise.all([start().then(() => (demo ? enterDemo(demo) : undefined)), loadFonts()]);
watchPhone();

export function Root() {
  const [isRestored, setRestored] = useState(false);
  useEffect(() => {
    started.then(() => setRestored(true));
  }, []);
  useEffect(() => {
    if (isRestored) splashController.setAppReady();
  }, [isRestored]);

  return (
    <CrashBoundary>
      <Providers>
        <AppPerformanceMetricsRoot dispatch={store.dispatch}>
          {isRestored && (asked.has('catalogue') ? <WholeCatalogue /> : <Screens />)}
        </AppPerformanceMetricsRoot>
        <NPS />
        <PEKSplash />
      </Providers>
    </CrashBoundary>
  );
}

function Screens() {
  return (
    <AppNavigationContainer>
      <ScreensWithMenu routes={routes} initialRouteName={firstRoute(store.getState())} MissingScreen={MissingScreen} />
      <ConnectivityChange />
    </AppNavigationContainer>
  );
}

/** Only sandbox builds have the catalogue, and only who asks for it pays for it. */
function WholeCatalogue() {
  if (!process.env.EXPO_PUBLIC_SANDBOX) return null;
  const { Catalogue } = require('./catalogue/Catalogue');
  const { families } = require('./catalogue/families');
  return <Catalogue families={families} first={asked.get('catalogue')} />;
}
