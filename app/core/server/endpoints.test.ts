/**
 * Checks which server the app uses and which builds may choose another one. `load` replaces the
 * build settings and the stored choice with mocks and then requires the module afresh, so each
 * combination of settings needs its own call. The result holds the module's exports and `chosen`,
 * the mock that records the server names passed on for storage.
 */
type Build = { deployType?: string; specialLoginName?: string; specialLoginPassword?: string };

/** The module reads the settings when it is loaded, so each test case loads it again. */
const load = (build: Build, chosen = '') => {
  const setEndpoint = jest.fn();
  jest.resetModules();
  // The list of servers depends on this variable, but the permission to use it on
  // `build.deployType`. So both get the same value, and before `require` runs.
  process.env.EXPO_PUBLIC_DEPLOY_TYPE = build.deployType ?? 'DEV';
  jest.doMock('@/platform/build/build', () => ({
    build: { deployType: 'DEV', apiEndpoint: 'quillmoor', specialLoginName: '', specialLoginPassword: '', ...build },
  }));
  jest.doMock('@/platform/environment/environment', () => ({ EnvConfig: { endpoint: chosen, setEndpoint } }));
  return { ...(require('@/core/server/endpoints') as typeof import('@/core/server/endpoints')), chosen: setEndpoint };
};

// 'quillmoordev40' is the last of the generated names, so it also checks the end of the list.
test.each([
  ['DEV', 'quillmoordev40', 'https://api.quillmoordev40.com/v14'],
  ['DEV', 'elsewhere', 'https://api.quillmoor.com/v14'],
  ['DEV', '', 'https://api.quillmoor.com/v14'],
  ['PROD', 'quillmoordev40', 'https://api.quillmoor.com/v14'],
])('a %s build with the chosen server %p uses %s', (deployType, chosen, host) => {
  expect(load({ deployType }, chosen).urlScheme.host).toBe(host);
});

test('only a developer build accepts a server, and only one of the list', () => {
  const developer = load({});
  developer.setEndpoint('elsewhere');
  developer.setEndpoint('quillmoorstaging');
  expect(developer.chosen.mock.calls).toEqual([['quillmoorstaging']]);

  const store = load({ deployType: 'PROD' });
  store.setEndpoint('quillmoorstaging');
  expect(store.chosen).not.toHaveBeenCalled();
});

test('the special login works only in developer builds that have one', () => {
  const special = { specialLoginName: 'dev', specialLoginPassword: 'servers' };
  expect(load(special).isSpecialLogin('dev', 'servers')).toBe(true);
  expect(load(special).isSpecialLogin('dev', 'other')).toBe(false);
  expect(load({ ...special, deployType: 'PROD' }).isSpecialLogin('dev', 'servers')).toBe(false);
  expect(load({}).isSpecialLogin('', '')).toBe(false);
});
