import { whiteLabelType } from '@/common/whiteLabel/types';

const loginRoute = (appType: string, bundleId: string) => {
  let route: string | undefined;
  jest.isolateModules(() => {
    const { build } = require('@/platform/build/build');
    const { system } = require('@/platform/system/system');
    build.whiteLabelAppType = appType;
    system.bundleId = bundleId;
    route = require('@/feature/signIn/login/enterprise').Enterprise.Routes.loginScreen();
  });
  return route;
};

test.each([
  ['', 'com.harbrook.clubs', 'LoginScreen'],
  [whiteLabelType.PELK_NORMAL, 'com.studio', 'LoginScreen'],
  [whiteLabelType.PELK_ENTERPRISE, 'com.harbrook.clubs', 'EnterpriseHarbrookLogin'],
  [whiteLabelType.PELK_STUDIO, 'com.studio', 'ProspectSignUpLogin'],
])('the login screen of the app type "%s" with the bundle id %s is %s', (appType, bundleId, route) => {
  expect(loginRoute(appType, bundleId)).toBe(route);
});
