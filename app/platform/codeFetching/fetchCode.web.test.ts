/** @jest-environment jsdom */
import { reportFatalError } from '@/platform/errorHandler/errorHandler';
import { holdRestart } from '@/platform/restart/holdRestart';
import { fetchScreens, needCode, onNewVersion } from './fetchCode.web';

jest.mock('@/platform/errorHandler/errorHandler', () => ({ reportFatalError: jest.fn() }));

const loadNewVersion = jest.fn();
const settled = () => new Promise((resolve) => setTimeout(resolve, 10));
/** Rejects as Metro does when a script has loaded but doesn't define the requested screen. */
const goneCode = () => Promise.reject(new Error('Requiring unknown module "7".'));

beforeEach(() => {
  Object.assign(globalThis, { __DEV__: false });
  sessionStorage.clear();
  jest.clearAllMocks();
  onNewVersion(loadNewVersion);
});
afterEach(() => Object.assign(globalThis, { __DEV__: true }));

test('code that throws while it is read is a crash, and no newer version is looked for', async () => {
  const error = new TypeError('x is undefined');
  needCode('Broken', () => Promise.reject(error));
  await settled();
  expect(reportFatalError).toHaveBeenCalledWith(error);
  expect(loadNewVersion).not.toHaveBeenCalled();
});

test('nothing is loaded anew while somebody speaks, and then once', async () => {
  const letGo = holdRestart();
  await expect(needCode('Profile', goneCode)).rejects.toThrow('unknown module');
  expect(loadNewVersion).not.toHaveBeenCalled();
  letGo();
  needCode('Profile', goneCode);
  await settled();
  expect(loadNewVersion).toHaveBeenCalledTimes(1);
});

test.each([
  ['all code has come', true, null],
  ['a part of it is gone, too', false, 'Call'],
])('why the tab was loaded anew is forgotten only once all code has come: %s', async (_what, isThere, awaited) => {
  sessionStorage.setItem('quillmoor.awaitedCode', 'Call');
  const screens = new Set(['/a.js', '/b.js']);
  globalThis.quillmoorScreens = screens;
  globalThis.__loadBundleAsync = jest.fn(async (address) => {
    if (isThere || address === '/a.js') screens.delete(address);
  });
  await fetchScreens();
  expect(sessionStorage.getItem('quillmoor.awaitedCode')).toBe(awaited);
});
