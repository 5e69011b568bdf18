import { act, fireEvent, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { BackHandler, StyleSheet, Text } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { renderIn } from '@/ui/kit/testing/renderIn';
import { SheetBase } from '@/ui/sheets/base/SheetBase';
import { SheetHeader } from '@/ui/sheets/base/SheetHeader';
import { SheetTitle } from '@/ui/sheets/base/SheetTitle';
import type { SheetHandle } from '@/ui/sheets/base/types';

jest.mock('@gorhom/bottom-sheet', () => require('@/ui/sheets/base/testing/bottomSheet'));
jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);

test('a sheet renders its parts only while it is open, and reports each closing once', () => {
  const sheet = createRef<SheetHandle>();
  const onClose = jest.fn();
  const open = () => act(() => sheet.current?.openSheet());
  const close = () => act(() => sheet.current?.closeSheet());
  renderIn(
    <SheetBase
      ref={sheet}
      onClose={onClose}
      renderContent={() => <Text>Body</Text>}
      renderHeader={() => <Text>Head</Text>}
    />,
  );
  close();
  expect([screen.toJSON(), onClose.mock.calls.length]).toEqual([null, 0]);

  open();
  open();
  expect(screen.getAllByText(/Head|Body/)).toHaveLength(2);
  close();
  close();
  expect([screen.toJSON(), onClose.mock.calls.length]).toEqual([null, 1]);

  open();
  fireEvent.press(screen.getByLabelText('Close'));
  expect([screen.toJSON(), onClose.mock.calls.length]).toEqual([null, 2]);
});

test('Android’s back button closes the sheet and nothing else', () => {
  const listen = jest.spyOn(BackHandler, 'addEventListener');
  const sheet = createRef<SheetHandle>();
  renderIn(<SheetBase ref={sheet} renderContent={() => <Text>Body</Text>} />);
  act(() => sheet.current?.openSheet());
  let isHandled: boolean | null | undefined;
  act(() => {
    isHandled = listen.mock.lastCall?.[1]({ type: 'hardwareBackPress', timeStamp: 0 });
  });
  expect([isHandled, screen.toJSON()]).toEqual([true, null]);
});

test('a header shows only the buttons that have an action', () => {
  const press = jest.fn();
  renderIn(<SheetHeader buttonText="Apply" leftButtonPress={press} leftButtonText="Cancel" title="Title" />);
  expect(screen.queryByText('Apply')).toBeNull();
  fireEvent.press(screen.getByText('Cancel'));
  expect(press).toHaveBeenCalledTimes(1);
});

test('a label has the colour for selected, or else for disabled, or else for destructive', () => {
  const colorOf = (label: string) => StyleSheet.flatten(screen.getByText(label).props.style).color;
  renderIn(
    <>
      <SheetTitle destructive disable highlight>
        current
      </SheetTitle>
      <SheetTitle destructive disable>
        disabled
      </SheetTitle>
      <SheetTitle destructive>destructive</SheetTitle>
    </>,
    { theme: { buttons: { link: { text: { color: '#123456' } } } } },
  );
  const { delete: destructive, disabledMenu } = colorTable.colors;
  expect(['current', 'disabled', 'destructive'].map(colorOf)).toEqual(['#123456', disabledMenu, destructive]);
});
