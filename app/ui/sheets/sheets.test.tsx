/*
 * Tests how `createSheet`, `useSheetWithData` and `SheetsProvider` work together, using a minimal
 * sheet that shows the name of a meal. The channel is created once for the whole file, so a
 * request left over from one test could reach the next.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useRef } from 'react';
import { Text } from 'react-native';
import { SheetBase } from '@/ui/sheets/base/SheetBase';
import type { SheetHandle } from '@/ui/sheets/base/types';
import { createSheet } from '@/ui/sheets/createSheet';
import { SheetsProvider } from '@/ui/sheets/SheetsProvider';
import { useSheetWithData } from '@/ui/sheets/useSheetWithData';

// Both mocks let the sheets render without native code.
jest.mock('@gorhom/bottom-sheet', () => require('@/ui/sheets/base/testing/bottomSheet'));
jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);

type Meal = { name: string };
const [channel, openMealSheet, closeMealSheet] = createSheet<Meal>();

const MealSheet = () => {
  const sheet = useRef<SheetHandle>(null);
  const { data, clearData } = useSheetWithData(channel, sheet);
  // The sheet is unmounted as soon as its data is cleared, so the tests can detect closing by the
  // missing text.
  return data ? <SheetBase ref={sheet} onClose={clearData} renderContent={() => <Text>{data.name}</Text>} /> : null;
};

test('a sheet that is opened before it is mounted appears once it is', () => {
  openMealSheet({ name: 'Breakfast' });
  // The first mount shows the waiting request. The second must show nothing, because a request is
  // delivered only once.
  for (const count of [1, 0]) {
    render(<MealSheet />);
    expect(screen.queryAllByText('Breakfast', { includeHiddenElements: true })).toHaveLength(count);
    screen.unmount();
  }
});

test('any code can open a shared sheet with a record, change the record and close the sheet', () => {
  const lunch = { name: 'Lunch' };
  // No sheet is mounted yet, and the request is cancelled before that.
  openMealSheet(lunch);
  closeMealSheet();
  render(
    <SheetsProvider sheets={[MealSheet]}>
      <Text>Screen</Text>
    </SheetsProvider>,
  );
  // Matches all non-empty texts, hidden ones too, so the lists below also prove that no other text
  // is left.
  const texts = () => screen.getAllByText(/./, { includeHiddenElements: true }).map(({ props }) => props.children);
  expect(texts()).toEqual(['Screen']);

  act(() => openMealSheet(lunch));
  expect(texts()).toEqual(['Screen', 'Lunch']);
  // Opening a sheet that is already open replaces its record instead of adding a second sheet.
  act(() => openMealSheet({ name: 'Dinner' }));
  expect(texts()).toEqual(['Screen', 'Dinner']);
  act(closeMealSheet);
  // Closing a sheet that is already closed must have no effect.
  act(closeMealSheet);
  expect(texts()).toEqual(['Screen']);

  // Opens the same record again. This time a press beside the sheet closes it.
  act(() => openMealSheet(lunch));
  fireEvent.press(screen.getByLabelText('Close'));
  expect(texts()).toEqual(['Screen']);

  // Both calls happen before React renders again. The close must still win, or the sheet would
  // stay open.
  act(() => {
    openMealSheet(lunch);
    closeMealSheet();
  });
  expect(texts()).toEqual(['Screen']);
});
