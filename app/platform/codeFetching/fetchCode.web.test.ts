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

test("an error thrown by a screen's code is reported as fatal, and doesn't load a newer version", async () => {
  const error = new TypeError('x is undefined');
  needCode('Broken', () => Promise.reject(error));
  await settled();
  expect(reportFatalError).toHaveBeenCalledWith(error);
  expect(loadNewVersion).not.toHaveBeenCalled();
});

test("a newer version isn't loaded during a call, and is loaded only once after it", async () => {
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
])('the reason for a reload is forgotten only after all code has loaded: %s', async (_what, isThere, awaited) => {
  sessionStorage.setItem('quillmoor.awaitedCode', 'Call');
  const screens = new Set(['/a.js', '/b.js']);
  globalThis.quillmoorScreens = screens;
  globalThis.__loadBundleAsync = jest.fn(async (address) => {
    if (isThere || address === '/a.js') screens.delete(address);
  });
  await fetchScreens();
  expect(sessionStorage.getItem('quillmoor.awaitedCode')).toBe(awaited);
});
