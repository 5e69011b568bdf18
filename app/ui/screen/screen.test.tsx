import { act, fireEvent, render, screen, within } from '@testing-library/react-native';
import { type ReactNode, useState } from 'react';
import { BackHandler, Dimensions, Modal as PlatformModal, StyleSheet, Text, TextInput, View } from 'react-native';
import { KeyboardEvents } from 'react-native-keyboard-controller';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { orientation } from '@/platform/orientation/orientation';
import { system } from '@/platform/system/system';
import { BaseInput } from '@/ui/inputs/BaseInput';
import { KeyboardRoom } from '@/ui/inputs/keyboard/KeyboardRoom';
import { renderIn } from '@/ui/kit/testing/renderIn';
import { SlideUpModal } from '@/ui/pickers/SlideUpModal';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';
import { Cover, Coverable, CoversProvider } from '@/ui/screen/Cover';
import { isIphoneX } from '@/ui/screen/device';
import { DialogWindow, Modal } from '@/ui/screen/Modal';
import { setToDefaultOrientation } from '@/ui/screen/orientation';
import { getPagePadding, getScreenSize, getStyles } from '@/ui/screen/screenSize';
import { HostsContext } from '@/ui/screen/windows';
import { ActionSheetProvider, useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';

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
])('a window $width wide has the size $size', ({ width, size, padding, style }) => {
  setWindow(width);
  expect(getScreenSize()).toBe(size);
  expect(getPagePadding()).toBe(padding);
  expect(getStyles({ card: 'card', cardLG: 'cardLG' }, 'card')).toBe(style);
});

test('a phone with a notch is recognized by its window size, in either orientation', () => {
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

test('the content of a modal has insets', () => {
  render(
    <Modal visible>
      <Insets />
    </Modal>,
  );
  screen.getByText('top 0');
});

/** Also ends the closing animations. Otherwise the window of the next test would have to wait. */
const closeWindows = () => {
  screen.unmount();
  act(() => jest.runAllTimers());
  jest.useRealTimers();
};

test('on Android a field in a new window gets the focus when the window can open the keyboard', () => {
  jest.useFakeTimers();
  passAs('android');
  const focus = jest.spyOn((TextInput as any).prototype, 'focus');
  render(
    <Modal visible>
      <BaseInput autoFocus />
    </Modal>,
  );
  // With the native `autoFocus` the field would get the focus too early, and the keyboard wouldn't open.
  expect(screen.UNSAFE_getByType(TextInput).props.autoFocus).toBe(false);
  fireEvent(screen.UNSAFE_getByType(PlatformModal), 'show');
  expect(focus).not.toHaveBeenCalled();
  act(() => jest.runAllTimers());
  expect(focus).toHaveBeenCalledTimes(1);
  closeWindows();
});

/** Reports all visible windows as shown. iOS does this after the opening animation. */
const showWindows = () => {
  for (const window of screen.UNSAFE_getAllByType(PlatformModal)) if (window.props.visible) fireEvent(window, 'show');
};

test('on iOS windows that close together close one after the other, from the top', () => {
  jest.useFakeTimers();
  passAs('ios');
  const draw = (isOpen: boolean, isAsking: boolean) => (
    <Modal visible={isOpen}>
      <DialogWindow visible={isAsking} />
    </Modal>
  );
  const areOpen = () => screen.UNSAFE_getAllByType(PlatformModal).map(({ props }) => props.visible);
  render(draw(true, false));
  showWindows();
  screen.rerender(draw(true, true));
  showWindows();
  screen.rerender(draw(false, false));
  expect(areOpen()).toEqual([true, false]);
  act(() => jest.runAllTimers());
  expect(areOpen()).toEqual([false]);
  closeWindows();
});

const Content = ({ onOpen }: { onOpen: () => void }) => {
  useState(onOpen);
  return null;
};

test('on iOS a closing window stays closed when the next one opens at once', () => {
  jest.useFakeTimers();
  passAs('ios');
  const opened = jest.fn();
  const drawWindow = (name: string, open: string) => (
    <DialogWindow visible={name === open}>
      <Content onOpen={() => opened(name)} />
    </DialogWindow>
  );
  const draw = (open: string) => (
    <>
      {drawWindow('first', open)}
      {drawWindow('next', open)}
    </>
  );
  render(draw('first'));
  for (const open of ['none', 'next']) screen.rerender(draw(open));
  act(() => jest.runAllTimers());
  expect(opened.mock.calls).toEqual([['first'], ['next']]);
  closeWindows();
});

test("on iOS a window that isn't opened from the one in front waits until that one has closed", () => {
  jest.useFakeTimers();
  passAs('ios');
  const opened = jest.fn();
  const draw = (...open: string[]) => (
    <>
      <Modal animationType="fade" visible={open.includes('photo')}>
        <DialogWindow visible={open.includes('its name')}>
          <Content onOpen={() => opened('its name')} />
        </DialogWindow>
      </Modal>
      <Modal visible={open.includes('rating')}>
        <Content onOpen={() => opened('rating')} />
      </Modal>
    </>
  );
  render(draw('photo'));
  showWindows();
  screen.rerender(draw('photo', 'rating'));
  screen.rerender(draw('photo', 'rating', 'its name'));
  expect(opened.mock.calls).toEqual([['its name']]);
  screen.rerender(draw('rating'));
  act(() => jest.advanceTimersByTime(600));
  expect(opened.mock.calls).toEqual([['its name']]);
  act(() => jest.runAllTimers());
  expect(opened.mock.calls).toEqual([['its name'], ['rating']]);
  expect(screen.UNSAFE_getAllByType(PlatformModal).map(({ props }) => props.visible)).toEqual([false, true]);
  closeWindows();
});

test('on iOS a window opens when the one below is visible, and tries again if it was refused', () => {
  jest.useFakeTimers();
  passAs('ios');
  const draw = (isAsking: boolean) => (
    <Modal visible>
      <DialogWindow visible={isAsking} />
    </Modal>
  );
  const areOpen = () => screen.UNSAFE_getAllByType(PlatformModal).map(({ props }) => props.visible);
  render(draw(false));
  screen.rerender(draw(true));
  expect(areOpen()).toEqual([true]);
  showWindows();
  expect(areOpen()).toEqual([true, true]);
  // iOS doesn't report that it has refused a window.
  act(() => jest.advanceTimersByTime(5050));
  expect(areOpen()).toEqual([true, false]);
  act(() => jest.advanceTimersByTime(100));
  expect(areOpen()).toEqual([true, true]);
  showWindows();
  act(() => jest.runAllTimers());
  expect(areOpen()).toEqual([true, true]);
  closeWindows();
});

test('on iOS a window that has to close while it is still opening closes after that', () => {
  jest.useFakeTimers();
  passAs('ios');
  const draw = (isOpen: boolean) => <DialogWindow animationType="fade" visible={isOpen} />;
  const isOpen = () => screen.UNSAFE_getByType(PlatformModal).props.visible;
  render(draw(true));
  screen.rerender(draw(false));
  expect(isOpen()).toBe(true);
  showWindows();
  expect(isOpen()).toBe(false);
  closeWindows();
});

test('on iOS a window that closes while it waits to open leaves no empty window above the app', () => {
  jest.useFakeTimers();
  passAs('ios');
  const draw = (isPhotoOpen: boolean, isPicking: boolean) => (
    <>
      <Modal visible={isPhotoOpen} />
      <SlideUpModal onClose={jest.fn()} shadeStyle={undefined} visible={isPicking}>
        <View />
      </SlideUpModal>
    </>
  );
  render(draw(true, false));
  showWindows();
  for (const isPicking of [true, false]) screen.rerender(draw(true, isPicking));
  screen.rerender(draw(false, false));
  act(() => jest.runAllTimers());
  showWindows();
  act(() => jest.runAllTimers());
  expect(screen.UNSAFE_getAllByType(PlatformModal).map(({ props }) => props.visible)).toEqual([false, false]);
  closeWindows();
});

test('the back button calls the latest function of each handler, and the handlers keep their order', () => {
  const listen = jest.spyOn(BackHandler, 'addEventListener');
  const draw = (answer?: boolean) => <BackHardwareHandler onBack={answer === undefined ? undefined : () => answer} />;
  const { rerender, unmount } = render(draw());
  const press = () => listen.mock.lastCall?.[1]({ type: 'hardwareBackPress', timeStamp: 0 });
  expect(press()).toBe(false);
  rerender(draw(true));
  expect([press(), listen.mock.calls.length]).toEqual([true, 1]);
  unmount();
});

test("a handler that is mounted below a cover doesn't get the back button", () => {
  const listen = jest.spyOn(BackHandler, 'addEventListener');
  const draw = (isCovered: boolean) => (
    <CoversProvider>
      <Coverable>
        <BackHardwareHandler key={String(isCovered)} onBack={() => true} />
      </Coverable>
      {isCovered && <Cover />}
    </CoversProvider>
  );
  const press = () => listen.mock.lastCall?.[1]({ type: 'hardwareBackPress', timeStamp: 0 });
  const { rerender, unmount } = render(draw(false));
  expect(press()).toBe(true);
  rerender(draw(true));
  expect(press()).toBe(false);
  unmount();
});

const Hosts = ({ children }: { children: ReactNode }) => (
  <ActionSheetProvider>
    <View>{children}</View>
  </ActionSheetProvider>
);
let openMenu: ReturnType<typeof useActionSheet>;
const Page = ({ isModalOpen }: { isModalOpen: boolean }) => {
  openMenu = useActionSheet();
  return <Modal visible={isModalOpen} />;
};

test('a menu opens in the window in front, whichever component opens it', () => {
  jest.useFakeTimers();
  const draw = (isModalOpen: boolean) => (
    <HostsContext value={Hosts}>
      <Hosts>
        <Page isModalOpen={isModalOpen} />
      </Hosts>
    </HostsContext>
  );
  renderIn(draw(true));
  act(() => openMenu({ options: ['Edit'] }, jest.fn()));
  expect(screen.getAllByText('Edit')).toHaveLength(1);
  within(screen.UNSAFE_getByType(PlatformModal)).getByText('Edit');

  screen.rerender(draw(false));
  expect(screen.queryByText('Edit')).toBeNull();
  act(() => openMenu({ options: ['Edit'] }, jest.fn()));
  screen.getByText('Edit');
  closeWindows();
});

test('on Android only the window in front makes room for the keyboard', () => {
  passAs('android');
  const listen = jest.spyOn(KeyboardEvents, 'addListener');
  const emit = (event: string, height = 0) =>
    act(() => {
      for (const [heard, listener] of listen.mock.calls) if (heard === event) listener({ height } as never);
    });
  const draw = (isModalOpen: boolean) => (
    <KeyboardRoom>
      <View testID="app" />
      <Modal visible={isModalOpen}>
        <View testID="modal" />
      </Modal>
    </KeyboardRoom>
  );
  const roomBelow = (id: string) => {
    for (let one = screen.getByTestId(id).parent; one; one = one.parent) {
      const { paddingBottom } = StyleSheet.flatten(one.props.style) ?? {};
      if (paddingBottom !== undefined) return paddingBottom;
    }
  };
  render(draw(false));
  // The field gets the focus while its screen opens.
  emit('keyboardWillShow', 0);
  emit('keyboardDidShow', 300);
  expect(roomBelow('app')).toBe(300);
  // The system closes the keyboard without an animation.
  emit('keyboardDidHide');
  expect(roomBelow('app')).toBe(0);
  emit('keyboardWillShow', 300);
  emit('keyboardWillHide');
  screen.rerender(draw(true));
  emit('keyboardWillShow', 260);
  expect([roomBelow('app'), roomBelow('modal')]).toEqual([0, 260]);
});

test('screen readers reach only the topmost of a page and its covers', () => {
  const draw = (...covers: string[]) => (
    <CoversProvider>
      <Coverable>
        <Text>page</Text>
      </Coverable>
      {covers.map((text) => (
        <Cover key={text}>
          <Text>{text}</Text>
        </Cover>
      ))}
    </CoversProvider>
  );
  const readable = () => screen.getAllByText(/./).map(({ props }) => props.children);
  render(draw());
  expect(readable()).toEqual(['page']);
  screen.rerender(draw('sheet', 'menu'));
  expect(readable()).toEqual(['menu']);
  screen.rerender(draw('sheet'));
  expect(readable()).toEqual(['sheet']);
  screen.rerender(
    <CoversProvider>
      <Cover>
        <Text>menu</Text>
        <Cover>
          <Text>its picker</Text>
        </Cover>
      </Cover>
    </CoversProvider>,
  );
  expect(readable()).toEqual(['its picker']);
  screen.rerender(draw());
  expect(readable()).toEqual(['page']);
});
