const mockHide = jest.fn();
jest.mock('@/platform/splash/splash', () => ({ Splash: { hide: mockHide } }));

/** Simulates a start of the app. The controller keeps its state while the app runs, so it has to be loaded again. */
const start = (): typeof import('@/ui/launch/splash/splashController').splashController => {
  jest.resetModules();
  return require('@/ui/launch/splash/splashController').splashController;
};
const branded = { hide: jest.fn(), showDurationInMS: 1000 };

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});

test('the native splash screen stays until the app is ready', () => {
  const controller = start();
  expect(mockHide).not.toHaveBeenCalled();
  controller.setAppReady();
  expect(mockHide).toHaveBeenCalledTimes(1);
});

test.each([
  ['before its time is up', 200, 1000],
  ['long after', 3000, 3000],
])(
  'an alternative splash screen is hidden when the app is ready and its time is up: ready %s',
  (_, readyAt, goneAt) => {
    const controller = start();
    controller.setAlternativeSplash(branded).show();
    expect(mockHide).toHaveBeenCalledTimes(1);
    setTimeout(controller.setAppReady, readyAt);
    jest.advanceTimersByTime(goneAt - 1);
    expect(branded.hide).not.toHaveBeenCalled();
    jest.advanceTimersByTime(1);
    expect(branded.hide).toHaveBeenCalledTimes(1);
  },
);

test('an alternative splash screen that appears after the app is ready still gets its full time', () => {
  const controller = start();
  controller.setAppReady();
  controller.setAlternativeSplash(branded).show();
  jest.advanceTimersByTime(999);
  expect(branded.hide).not.toHaveBeenCalled();
  jest.advanceTimersByTime(1);
  expect(branded.hide).toHaveBeenCalledTimes(1);
});

test('if the alternative splash screen has no image, the native one is hidden instead', () => {
  const controller = start();
  const splash = controller.setAlternativeSplash(branded);
  controller.setAppReady();
  expect(mockHide).not.toHaveBeenCalled();
  splash.cancel();
  expect(mockHide).toHaveBeenCalledTimes(1);
});
