import { VirtualizedList } from 'react-native';
import { keepPlace } from '@/ui/list/keepPlace';

const List = VirtualizedList as any;

test('a list that updates its visible rows while new rows arrive before them keeps the same rows', () => {
  const propsOf = (data: string[]) => ({
    ...keepPlace,
    data,
    getItem: (all: string[], index: number) => all[index],
    getItemCount: (all: string[]) => all.length,
    keyExtractor: (row: string) => row,
  });
  const known = { numCells: () => 3 };
  const start = { cellsAroundViewport: { first: 0, last: 2 }, firstVisibleItemKey: 'Wed', pendingScrollUpdateCount: 0 };
  const before = List.getDerivedStateFromProps(propsOf(['Wed', 'Thu', 'Fri']), { ...start, renderMask: known });
  const looking = { ...start, ...before, renderMask: { numCells: () => 5 } };
  const { cellsAroundViewport } = List.getDerivedStateFromProps(propsOf(['Mon', 'Tue', 'Wed', 'Thu', 'Fri']), looking);
  expect(cellsAroundViewport.last).toBe(4);
});
