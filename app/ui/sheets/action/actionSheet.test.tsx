import { act, fireEvent, screen } from '@testing-library/react-native';
import { Component, createRef } from 'react';
import { Keyboard, StyleSheet, Text } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { system } from '@/platform/system/system';
import { renderIn } from '@/ui/kit/testing/renderIn';
import { ActionSheetProvider, connectActionSheet, useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';
import type { ActionSheetOption } from '@/ui/sheets/action/types';

jest.mock('@gorhom/bottom-sheet', () => require('@/ui/sheets/base/testing/bottomSheet'));
jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);

const { cancel, delete: remove } = strings.moreMenu;

let show: ReturnType<typeof useActionSheet>;
const Screen = () => {
  show = useActionSheet();
  return null;
};

/** Opens a menu with these options. A press on an option adds its name and the index that it gets to the returned list. */
const open = (options: ActionSheetOption[], selected?: string) => {
  const chosen: string[] = [];
  const noted = options.map((option) => ({
    action: (index: number) => chosen.push(`${option.option} ${index}`),
    ...option,
  }));
  renderIn(
    <ActionSheetProvider>
      <Screen />
    </ActionSheetProvider>,
  );
  act(buildActionSheet(noted, show, 'Menu', selected));
  return chosen;
};
const press = (label: string) => fireEvent.press(screen.getByText(label));
const leave = () => fireEvent.press(screen.getByLabelText(strings.dialogs.close));
const colorOf = (label: string) => StyleSheet.flatten(screen.getByText(label).props.style).color;

beforeEach(() => {
  jest.spyOn(Keyboard, 'dismiss').mockClear();
});

test.each(['ios', 'android'] as const)('a choice on %s runs its action once and closes the menu', (os) => {
  jest.replaceProperty(system, 'isAndroid', os === 'android');
  const options = [{ option: 'A', hide: true }, { option: 'B' }, { option: 'C', disable: true }, { option: cancel }];

  const chosen = open(options);
  expect(Keyboard.dismiss).toHaveBeenCalledTimes(1);
  press('C');
  expect([chosen, screen.queryByText('A')]).toEqual([[], null]);
  press('B');
  expect([chosen, screen.queryByText('Menu')]).toEqual([['B 0'], null]);
});

test('closing the menu runs its cancel option, which is found by its text', () => {
  const chosen = open([{ option: 'B' }, { option: cancel }]);
  leave();
  expect(chosen).toEqual([`${cancel} 1`]);
  expect(screen.queryByText('Menu')).toBeNull();

  const without = open([{ option: 'B' }, { option: 'Never mind' }]);
  leave();
  expect(without).toEqual([]);
});

test('an option can open the next menu, which stays open', () => {
  const next = jest.fn();
  const chosen = open([
    { option: 'Repeat', action: () => show({ options: ['Never', 'Weekly'] }, next) },
    { option: cancel },
  ]);
  press('Repeat');
  press('Weekly');
  expect([next.mock.calls, chosen]).toEqual([[[1]], []]);
  expect(screen.queryByText('Never')).toBeNull();
});

test('only the first destructive option has the destructive colour, and the selected option stands out', () => {
  open([{ option: 'Keep' }, { option: remove }, { option: 'Leave', destructive: true }, { option: 'Now' }], 'Now');
  const { dark, delete: destructive } = colorTable.colors;
  expect([colorOf('Keep'), colorOf(remove), colorOf('Leave')]).toEqual([dark, destructive, dark]);
  expect(colorOf('Now')).not.toBe(dark);
});

class Page extends Component<{ title: string; showActionSheetWithOptions: typeof show }> {
  static navigationOptions = { header: null };
  render() {
    return <Text>{this.props.title}</Text>;
  }
}

test('a connected component keeps its ref and its static properties', () => {
  const Connected = connectActionSheet(Page);
  const page = createRef<Page>();
  renderIn(
    <ActionSheetProvider>
      <Connected ref={page} title="Workout" />
    </ActionSheetProvider>,
  );
  expect(Connected.navigationOptions).toEqual({ header: null });
  act(() => page.current?.props.showActionSheetWithOptions({ options: ['Edit'] }, jest.fn()));
  screen.getByText('Edit');
});
