/*
 * Lists the screens for health data and partners under the names by which they are opened. The
 * imports stand inside functions, so a screen's module isn't loaded together with this table.
 */
import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

/**
 * A key may differ from the component's name: `NokiaHealthMate` shows `Withings`. The text after
 * an import has to match the component's name in that module.
 */
export const routes: RouteTable = {
  HealthKit: { screen: lazyScreen(() => import('./screens/phone/HealthKit'), 'HealthKit') },
  HealthConnect: { screen: lazyScreen(() => import('./screens/phone/HealthConnect'), 'HealthConnect') },
  HealthKitWorkouts: { screen: lazyScreen(() => import('./screens/phone/HealthKitWorkouts'), 'HealthKitWorkouts') },
  FitbitApp: { screen: lazyScreen(() => import('./screens/partners/FitbitApp'), 'FitbitApp') },
  NokiaHealthMate: { screen: lazyScreen(() => import('./screens/partners/Withings'), 'Withings') },
  Garmin: { screen: lazyScreen(() => import('./screens/partners/Garmin'), 'Garmin') },
  MfpApp: { screen: lazyScreen(() => import('./screens/partners/MfpApp'), 'MfpApp') },
  WebViewAuth: { screen: lazyScreen(() => import('./screens/partners/WebViewAuth'), 'WebViewAuth') },
  HealthDataGraph: { screen: lazyScreen(() => import('./screens/graph/HealthDataGraph'), 'HealthDataGraph') },
  AddHealthData: { screen: lazyScreen(() => import('./screens/graph/AddHealthData'), 'AddHealthData') },
};
