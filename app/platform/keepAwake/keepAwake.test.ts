import { appState } from '@/platform/appState/appState';
import { keepAwake } from './keepAwake';

/** Simulates Android, where a tag outlives the window whose screen it keeps on. */
const mockPhone = { tags: new Set<string>(), window: { isKeptOn: false } as { isKeptOn: boolean } | undefined };
const mockWindow = () => {
  if (!mockPhone.window) throw new Error('The current activity is no longer available');
  return mockPhone.window;
};
jest.mock('expo-keep-awake', () => ({
  activateKeepAwakeAsync: async (tag: string) => {
    const window = mockWindow();
    if (!mockPhone.tags.size) window.isKeptOn = true;
    mockPhone.tags.add(tag);
  },
  deactivateKeepAwake: async (tag: string) => {
    const window = mockWindow();
    mockPhone.tags.delete(tag);
    if (!mockPhone.tags.size) window.isKeptOn = false;
  },
}));
const settle = () => new Promise(setImmediate);

test('keeps the screen on until the last release, and also in a new window after Android has closed the first', async () => {
  const letGo = [keepAwake(), keepAwake()];
  await settle();
  letGo[0]();
  await settle();
  expect(mockPhone.window?.isKeptOn).toBe(true);

  mockPhone.window = undefined;
  letGo[1]();
  await settle();
  mockPhone.window = { isKeptOn: false };
  const letGoAgain = keepAwake();
  await settle();
  expect(mockPhone.window.isKeptOn).toBe(true);
  letGoAgain();
  await settle();
  expect(mockPhone.window.isKeptOn).toBe(false);
});

test("keeps the screen on again after a browser's page was hidden", async () => {
  let comeBack: (state: string) => void = () => undefined;
  const stop = jest.fn();
  jest.spyOn(appState, 'listen').mockImplementation((listener) => {
    comeBack = listener;
    return stop;
  });
  const window = { isKeptOn: false };
  Object.assign(mockPhone, { window });
  const letGo = keepAwake();
  await settle();
  mockPhone.tags.clear();
  window.isKeptOn = false;
  comeBack('active');
  await settle();
  expect(window.isKeptOn).toBe(true);
  letGo();
  await settle();
  expect([window.isKeptOn, stop.mock.calls.length]).toEqual([false, 1]);
});
