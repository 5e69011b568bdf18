/**
 * Shortens all delays in a file's tests: each turn of the event loop advances the clock by 50 ms. So work without a delay is
 * finished first.
 */
export const passTime = () => {
  let turn: ReturnType<typeof setImmediate>;
  const goOn = () => {
    jest.advanceTimersByTime(50);
    turn = setImmediate(goOn);
  };
  beforeEach(() => {
    jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] });
    goOn();
  });
  afterEach(() => {
    clearImmediate(turn);
    jest.useRealTimers();
  });
};
