/** @jest-environment jsdom */
import { act, type Component, createRef, type ReactNode } from 'react';
import { FlatList } from 'react-native';
import { drawRowsOnce } from './drawRowsOnce.web';

// `drawRowsOnce` changes a class of `react-native-web`, so the `FlatList` here must come from that
// library too.
jest.mock('react-native', () => require('react-native-web'));
// Node uses other files of this package than the bundler does.
jest.mock('react-native-web/dist/vendor/react-native/VirtualizedList/VirtualizedListCellRenderer', () => ({
  default: require('react-native-web/dist/cjs/vendor/react-native/VirtualizedList/VirtualizedListCellRenderer'),
}));
const { createRoot } = require('react-dom/client') as {
  createRoot: (element: Element) => { render: (children: ReactNode) => void };
};

test("scrolling doesn't render rows again, but a change of `extraData` does", () => {
  drawRowsOnce();
  // `_listRef` is the inner list, which the public type of `FlatList` leaves out.
  const list = createRef<FlatList<string> & { _listRef: Component }>();
  const drawRow = jest.fn(() => null);
  const root = createRoot(document.createElement('div'));
  const draw = (unit: string) =>
    act(() => root.render(<FlatList data={['Squat', 'Lunge']} extraData={unit} ref={list} renderItem={drawRow} />));

  draw('kg');
  expect(drawRow).toHaveBeenCalledTimes(2);
  // The list does this by itself after every few points of scrolling.
  act(() => list.current?._listRef.forceUpdate());
  // Forcing an update skips this check for the list itself but not for its cells, and their props
  // are still the same.
  expect(drawRow).toHaveBeenCalledTimes(2);
  draw('lb');
  // The new unit changes what both cells receive, so each renders once more: 2 + 2 = 4.
  expect(drawRow).toHaveBeenCalledTimes(4);
});
