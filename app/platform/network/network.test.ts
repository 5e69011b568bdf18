import { DeviceEventEmitter } from 'react-native';
import { network } from './network';

/** Uses the library's real JavaScript, with a simulated Android phone that hasn't checked its connection yet. */
jest.mock('@react-native-community/netinfo', () => {
  const { RNCNetInfo } = jest.requireActual('react-native').NativeModules;
  RNCNetInfo.getCurrentState = async () => ({ type: 'unknown', isConnected: false, isInternetReachable: false });
  return jest.requireActual('@react-native-community/netinfo');
});

const report = (type: string, isConnected: boolean) =>
  // An iPhone doesn't say how far a connection reaches.
  DeviceEventEmitter.emit('netInfo.networkStatusDidChange', { type, isConnected, details: {} });

test('only a phone that reports no connection counts as disconnected, and listeners hear known reports only', async () => {
  const request = jest.spyOn(globalThis, 'fetch').mockReturnValue(new Promise(() => undefined));
  const known: boolean[] = [];
  const listener = jest.fn(() => void known.push(network.isConnected()));
  const stop = network.listen(listener);
  expect(network.isConnected()).toBe(true);
  await new Promise(setImmediate);
  expect(network.isConnected()).toBe(true);
  expect(listener).not.toHaveBeenCalled();

  report('none', false);
  report('wifi', true);
  expect(listener.mock.calls).toEqual([[{ type: 'none', isConnected: false }], [{ type: 'wifi', isConnected: true }]]);
  // Code that a listener starts may check the connection at once.
  expect(known).toEqual([false, true]);

  report('none', false);
  report('unknown', false);
  expect(network.isConnected()).toBe(true);
  expect(request).not.toHaveBeenCalled();
  stop();
});
