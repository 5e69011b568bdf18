import { render, screen } from '@testing-library/react-native';
import { BackHandler, Dimensions, Modal as PlatformModal, Text } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { orientation } from '@/platform/orientation/orientation';
import { system } from '@/platform/system/system';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';
import { isIphoneX } from '@/ui/screen/device';
import { Modal } from '@/ui/screen/Modal';
import { setToDefaultOrientation } from '@/ui/screen/orientation';
import { getPagePadding, getScreenSize, getStyles } from '@/ui/screen/screenSize';

jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);

const setWindow = (width: number, height = 800) =>
  jest.spyOn(Dimensions, 'get').mockReturnValue({ width, height, scale: 2, fontScale: 1 });
const passAs = (os: 'ios' | 'android', version = '') => {
  jest.replaceProperty(system, 'isIOS', os === 'ios');
  jest.replaceProperty(system, 'isAndroid', os === 'android');
  jest.replaceProperty(system, 'version', version);
};

test.each([
  { width: 200, size: 'SM', padding: 0, style: 'card' },
  { width: 375, size: 'MD', padding: 0, style: 'card' },
  { width: 743, size: 'MD', padding: 0, style: 'card' },
  { width: 744, size: 'LG', padding: 0, style: 'cardLG' },
  { width: 1024, size: 'XL', padding: 140, style: 'cardLG' },
])('a window $width wide is $size', ({ width, size, padding, style }) => {
  setWindow(width);
  expect(getScreenSize()).toBe(size);
  expect(getPagePadding()).toBe(padding);
  expect(getStyles({ card: 'card', cardLG: 'cardLG' }, 'card')).toBe(style);
});

test('a notched phone is told by its window, in either orientation', () => {
  passAs('ios');
  setWindow(812, 375);
  expect(isIphoneX()).toBe(true);
  setWindow(393, 852);
  expect(isIphoneX()).toBe(false);
  passAs('android');
  setWindow(375, 812);
  expect(isIphoneX()).toBe(false);
});

test('phones stay upright and tablets turn freely', () => {
  const lock = jest.spyOn(orientation, 'lockToPortrait').mockImplementation();
  const unlock = jest.spyOn(orientation, 'unlock').mockImplementation();
  jest.replaceProperty(system, 'isTablet', false);
  setToDefaultOrientation();
  expect([lock.mock.calls.length, unlock.mock.calls.length]).toEqual([1, 0]);
  jest.replaceProperty(system, 'isTablet', true);
  setToDefaultOrientation();
  expect([lock.mock.calls.length, unlock.mock.calls.length]).toEqual([1, 1]);
});

const Insets = () => <Text>{`top ${useSafeAreaInsets().top}`}</Text>;

test('a modal draws under the status bar from Android 15 on, and its content has insets', () => {
  const isTranslucent = (os: 'ios' | 'android', version: string) => {
    passAs(os, version);
    render(
      <Modal visible>
        <Insets />
      </Modal>,
    );
    screen.getByText('top 0');
    return screen.UNSAFE_getByType(PlatformModal).props.statusBarTranslucent;
  };
  expect([isTranslucent('android', '14'), isTranslucent('android', '15'), isTranslucent('ios', '18.2')]).toEqual([
    false,
    true,
    false,
  ]);
});

test('the back button asks the latest function of each handler, which keeps its place', () => {
  const listen = jest.spyOn(BackHandler, 'addEventListener');
  const draw = (answer?: boolean) => <BackHardwareHandler onBack={answer === undefined ? undefined : () => answer} />;
  const { rerender, unmount } = render(draw());
  const press = () => listen.mock.lastCall?.[1]();
  expect(press()).toBe(false);
  rerender(draw(true));
  expect([press(), listen.mock.calls.length]).toEqual([true, 1]);
  unmount();
});
