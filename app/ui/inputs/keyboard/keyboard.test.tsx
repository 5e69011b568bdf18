import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { Dimensions, Keyboard, StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { system } from '@/platform/system/system';
import { AboveBars } from '@/ui/inputs/keyboard/AboveBars';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';
import { KeyboardPadding } from '@/ui/inputs/keyboard/KeyboardPadding';
import { MeasuredView, type MeasuredViewHandle } from '@/ui/inputs/keyboard/MeasuredView';

type Listener = (event: { endCoordinates: { height: number; screenY: number } }) => void;
const listeners = new Map<Listener, string>();
jest.spyOn(Keyboard, 'addListener').mockImplementation((event, listener) => {
  listeners.set(listener as Listener, event);
  return { remove: () => listeners.delete(listener as Listener) } as never;
});
const send = (event: string, height = 0, inSight = height) =>
  act(() => {
    const endCoordinates = { height, screenY: Dimensions.get('screen').height - inSight };
    for (const [listener, heard] of [...listeners]) if (heard === event) listener({ endCoordinates });
  });

const measure: jest.Mock = (View as any).prototype.measure;
/** Triggers a layout. The position is reported only when the returned function is called. */
const triggerLayout = (height?: number, pageY?: number) => {
  fireEvent(screen.root, 'layout', {});
  const answer = measure.mock.lastCall?.[0];
  return () => act(() => answer(...(height === undefined ? [] : [0, 0, 375, height, 0, pageY])));
};

it('reports the position of a view after each layout, unless the view was removed', () => {
  const onMeasure = jest.fn();
  const view = createRef<MeasuredViewHandle>();
  const { unmount } = render(<MeasuredView onMeasure={onMeasure} ref={view} />);
  expect(view.current?.layout).toBeUndefined();
  triggerLayout(40, 100)();
  triggerLayout(40, 300)();
  triggerLayout()();
  expect(onMeasure.mock.calls.map(([{ pageY }]) => pageY)).toEqual([100, 300]);
  expect(view.current?.layout).toEqual({ x: 0, y: 0, width: 375, height: 40, pageX: 0, pageY: 300 });

  const answer = triggerLayout(40, 500);
  unmount();
  answer();
  expect(onMeasure).toHaveBeenCalledTimes(2);
});

it('ends above the keyboard on iOS, even if the keyboard opens before the screen has arrived', () => {
  jest.replaceProperty(system, 'isIOS', true);
  const { height } = Dimensions.get('window');
  const { unmount } = render(<KeyboardAvoidingContainer />);
  const room = () => StyleSheet.flatten(screen.root.props.style).paddingBottom;
  const inWindow: jest.Mock = (View as any).prototype.measureInWindow;
  const stand = (ownHeight: number, y: number) => {
    fireEvent(screen.root, 'layout', {});
    act(() => inWindow.mock.lastCall?.[0](0, y, 375, ownHeight));
  };
  send('keyboardWillShow', 300);
  // The screen is still sliding up. There are 50 points between the container and the end of the screen.
  stand(height - 64 - 50, height + 64);
  expect(room()).toBe(250);
  // With a hardware keyboard, an iPad shows only a bar but reports the whole keyboard.
  send('keyboardWillShow', 300, 70);
  expect(room()).toBe(20);
  send('keyboardWillShow', 300);
  stand(height - 64 - 350, 64);
  expect(room()).toBe(0);
  stand(height - 64, 64);
  expect(room()).toBe(300);
  send('keyboardWillHide');
  expect(room()).toBe(0);
  unmount();
  expect(listeners.size).toBe(0);
});

it.each([
  ['iOS, unless the keyboard covers it', 'ios', [34, 0, 34]],
  ['Android, where the insets include the keyboard and it may float', 'android', [34, 34, 34]],
])('leaves room for the bar of %s', (_, os, expected) => {
  jest.replaceProperty(system, 'isIOS', os === 'ios');
  jest.replaceProperty(system, 'isAndroid', os === 'android');
  render(
    <SafeAreaInsetsContext value={{ top: 59, right: 0, bottom: 34, left: 0 }}>
      <AboveBars testID="foot" />
    </SafeAreaInsetsContext>,
  );
  const room = () => StyleSheet.flatten(screen.getByTestId('foot').props.style).paddingBottom;
  const rooms = [room()];
  for (const change of ['Show', 'Hide']) {
    for (const moment of ['Will', 'Did']) send(`keyboard${moment}${change}`);
    rooms.push(room());
  }
  expect(rooms).toEqual(expected);
});

it.each([
  [true, [300, 0]],
  [false, []],
])('makes room for the keyboard (iOS: %p)', (isIOS, expected) => {
  jest.replaceProperty(system, 'isIOS', isIOS);
  const onChangeHeight = jest.fn();
  const { rerender } = render(<KeyboardPadding onChangeHeight={onChangeHeight} />);
  rerender(<KeyboardPadding animate onChangeHeight={onChangeHeight} />);
  send('keyboardWillShow', 350, 300);
  send('keyboardWillHide');
  expect(onChangeHeight.mock.calls.flat()).toEqual(expected);
});
