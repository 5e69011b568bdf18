import { fireEvent, render, screen } from '@testing-library/react-native';
import Constants from 'expo-constants';
import { Text } from 'react-native';
import NativeMap, { Marker } from 'react-native-maps';
import { system } from '@/platform/system/system';
import { MapPin } from './MapPin';
import { MapView } from './MapView';

jest.mock('expo-constants', () => ({ __esModule: true, default: { expoConfig: { extra: { hasMapKey: false } } } }));

jest.mock('react-native-maps', () => {
  const { useState } = jest.requireActual('react');
  const { View } = jest.requireActual('react-native');
  /** Keeps its first `zIndex`, like a pin on Android. */
  const Marker = ({ zIndex, ...props }: any) => (
    <View {...props} testID="pin" style={{ zIndex: useState(zIndex)[0] }} />
  );
  return { __esModule: true, default: (props: object) => <View {...props} />, Marker };
});

const pier = { latitude: 47.6, longitude: -122.3 };

test("a press on a pin doesn't press the map, and a still map can't be moved", () => {
  const [pressMap, pressPin] = [jest.fn(), jest.fn()];
  render(
    <MapView region={{ ...pier, latitudeDelta: 0.1, longitudeDelta: 0.1 }} onPress={pressMap} isStill>
      <MapPin position={pier} label="East Pier" onPress={pressPin}>
        <Text>pin</Text>
      </MapPin>
    </MapView>,
  );
  const map = screen.UNSAFE_getByType(NativeMap);
  expect(map.props).toMatchObject({ scrollEnabled: false, zoomEnabled: false });
  fireEvent(screen.UNSAFE_getByType(Marker), 'press');
  fireEvent(map, 'press', { nativeEvent: { action: 'marker-press' } });
  expect([pressPin.mock.calls.length, pressMap.mock.calls.length]).toEqual([1, 0]);
  fireEvent(map, 'press', { nativeEvent: { action: 'press' } });
  expect(pressMap).toHaveBeenCalledTimes(1);
});

test('on Android, the selected pin is above the others', () => {
  jest.replaceProperty(system, 'isAndroid', true);
  const draw = (isSelected: boolean) => (
    <MapPin isSelected={isSelected} position={pier} label="East Pier">
      <Text>pin</Text>
    </MapPin>
  );
  const height = () => screen.getByTestId('pin').props.style.zIndex;
  render(draw(false));
  expect(height()).toBe(0);
  screen.rerender(draw(true));
  expect(height()).toBe(1);
  jest.restoreAllMocks();
});

test('an Android app without a map key shows no map, because it would crash', () => {
  jest.replaceProperty(system, 'isIOS', false);
  const map = <MapView region={{ ...pier, latitudeDelta: 0.1, longitudeDelta: 0.1 }} />;
  render(map);
  expect(screen.UNSAFE_queryByType(NativeMap)).toBeNull();
  Object.assign(Constants.expoConfig?.extra ?? {}, { hasMapKey: true });
  render(map);
  expect(screen.UNSAFE_queryByType(NativeMap)).not.toBeNull();
  jest.restoreAllMocks();
});
