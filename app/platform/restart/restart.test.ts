import { reloadAppAsync } from 'expo';
import { AppState, Linking, PixelRatio } from 'react-native';

jest.mock('expo', () => ({ ...jest.requireActual('expo'), reloadAppAsync: jest.fn(async () => undefined) }));
beforeEach(() => jest.clearAllMocks());
const mockKept = new Map<string, string>();
jest.mock('@/platform/storage/storage', () => ({
  storage: {
    get: async (key: string) => mockKept.get(key) ?? null,
    set: async (key: string, text: string) => void mockKept.set(key, text),
    remove: async (key: string) => void mockKept.delete(key),
  },
}));

/** Starts the JavaScript from the beginning, and returns the links that it receives. */
const start = async (whileStarting?: (openLink: (link: string) => void) => void) => {
  const heard: string[] = [];
  const listeners: ((event: { url: string }) => void)[] = [];
  jest.spyOn(Linking, 'addEventListener').mockImplementation((_, listener) => {
    listeners.push(listener);
    return { remove() {} } as any;
  });
  // The phone returns the first link until the app is closed.
  jest.spyOn(Linking, 'getInitialURL').mockResolvedValue('quillmoor://opening');
  let restart = async () => {};
  jest.isolateModules(() => {
    require('@/platform/links/links').receive((link: string) => heard.push(link));
    restart = require('./restart').restart;
  });
  whileStarting?.((url) => {
    for (const listener of listeners) listener({ url });
  });
  await new Promise((resolve) => setTimeout(resolve, 20));
  return { heard, restart };
};

test('follows the link that started the app only once, even if the JavaScript restarts', async () => {
  const { heard, restart } = await start();
  expect(heard).toEqual(['quillmoor://opening']);
  await restart();
  expect(reloadAppAsync).toHaveBeenCalled();
  expect((await start()).heard).toEqual([]);
  // The app was closed in between.
  expect((await start()).heard).toEqual(['quillmoor://opening']);

  const openedLate = await start((openLink) => openLink('quillmoor://opening'));
  expect(openedLate.heard).toEqual(['quillmoor://opening']);
});

test('a restart in the background waits until the user opens the app, and then follows the link', async () => {
  const { restart } = await start();
  jest.mocked(reloadAppAsync).mockRejectedValueOnce(new Error('The current activity is no longer available'));
  const listen = jest.spyOn(AppState, 'addEventListener').mockReturnValue({ remove() {} } as never);
  const restarted = restart();
  await new Promise(setImmediate);
  expect(reloadAppAsync).toHaveBeenCalledTimes(1);
  listen.mock.lastCall?.[1]('active');
  await restarted;
  expect(reloadAppAsync).toHaveBeenCalledTimes(2);
  expect((await start()).heard).toEqual(['quillmoor://opening']);
});

test("detects after a restart whether the phone's text size has changed again", async () => {
  const setSize = (size: number) => jest.spyOn(PixelRatio, 'getFontScale').mockReturnValue(size);
  const load = () => {
    let loaded = {} as typeof import('./restart');
    jest.isolateModules(() => {
      loaded = require('./restart');
    });
    return loaded;
  };
  for (const [size, isSame] of [
    [1.5, true],
    [2, false],
  ] as const) {
    setSize(1.5);
    await load().restart();
    setSize(size);
    expect(await load().isRestartedForSize()).toBe(isSame);
  }
});
