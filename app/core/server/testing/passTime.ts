/**
 * Has the pauses of a file's tests take no time: 50 ms go by at each turn of the event loop, so that whatever needs none is done
 * before.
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
