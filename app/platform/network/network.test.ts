import { network } from './network';

/** The library's own half in JavaScript runs as it is, over an iPhone's, which doesn't say how far a connection reaches. */
jest.mock('@react-native-community/netinfo', () => {
  const { RNCNetInfo } = jest.requireActual('react-native').NativeModules;
  RNCNetInfo.getCurrentState = async () => ({ type: 'wifi', isConnected: true, details: {} });
  return jest.requireActual('@react-native-community/netinfo');
});

test('the connection is told, and nobody outside is asked about it', async () => {
  const request = jest.spyOn(globalThis, 'fetch').mockReturnValue(new Promise(() => undefined));
  const tell = jest.fn();
  const stop = network.listen(tell);
  expect(await network.fetch()).toEqual({ type: 'wifi', isConnected: true });
  expect(tell).toHaveBeenLastCalledWith({ type: 'wifi', isConnected: true });
  expect(request).not.toHaveBeenCalled();
  stop();
});
