import { DeviceEventEmitter } from 'react-native';
import { network } from './network';

/** Uses the library's real JavaScript, with a simulated Android phone that hasn't checked its connection yet. */
jest.mock('@react-native-community/netinfo', () => {
  const { RNCNetInfo } = jest.requireActual('react-native').NativeModules;
  RNCNetInfo.getCurrentState = async () => ({ type: 'unknown', isConnected: false, isInternetReachable: false });
  return jest.requireActual('@react-native-community/netinfo');
});

test("assumes a connection if the phone doesn't report one within a second", async () => {
  jest.useFakeTimers();
  const asked = network.fetch();
  await jest.advanceTimersByTimeAsync(1000);
  expect(await asked).toEqual({ type: 'unknown', isConnected: true });
  jest.useRealTimers();
});

test('reports the connection as soon as the phone knows it, without asking a foreign server', async () => {
  const request = jest.spyOn(globalThis, 'fetch').mockReturnValue(new Promise(() => undefined));
  const tell = jest.fn();
  const stop = network.listen(tell);
  const first = network.fetch();
  await new Promise(setImmediate);
  expect(tell).not.toHaveBeenCalled();

  const wifi = { type: 'wifi', isConnected: true };
  // An iPhone doesn't report whether the internet is reachable.
  DeviceEventEmitter.emit('netInfo.networkStatusDidChange', { ...wifi, details: {} });
  expect([await first, await network.fetch()]).toEqual([wifi, wifi]);
  expect(tell.mock.calls).toEqual([[wifi]]);
  expect(request).not.toHaveBeenCalled();
  stop();
});
