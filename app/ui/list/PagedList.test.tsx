import { act, fireEvent, screen } from '@testing-library/react-native';
import { FlatList, Text } from 'react-native';
import { Status } from '@/core/requests/fetchStatus';
import { renderIn } from '@/ui/kit/testing/renderIn';
import { PagedList } from '@/ui/list/PagedList';

const ROW = 100;
const pageTo = (last: number) => Array.from({ length: last }, (_, index) => index + 1);

/** Renders a list that is 700 points high. The returned functions change its data, lay out its rows and scroll it. */
const open = (props: Partial<Parameters<typeof PagedList<number>>[0]> = {}) => {
  const onNextPage = jest.fn();
  const list = (data: readonly number[], status: Status) => (
    <PagedList
      data={data}
      initialNumToRender={100}
      keyExtractor={String}
      onNextPage={onNextPage}
      renderItem={({ item }) => <Text>{item}</Text>}
      status={status}
      {...props}
    />
  );
  const { rerender } = renderIn(list([], Status.Loading));
  const scroller = () => screen.UNSAFE_getByType(FlatList);
  fireEvent(scroller(), 'layout', { nativeEvent: { layout: { width: 400, height: 700 } } });
  return {
    onNextPage,
    show: (data: readonly number[], status: Status = Status.Success) => rerender(list(data, status)),
    draw: (row: number) => {
      const layout = { x: 0, y: (row - 1) * ROW, width: 400, height: ROW };
      fireEvent(screen.getByText(String(row)), 'layout', { nativeEvent: { layout } });
      fireEvent(scroller(), 'contentSizeChange', 400, Math.max(row * ROW, 700));
      act(() => jest.advanceTimersByTime(1000));
    },
    scroll: (y: number) => fireEvent.scroll(scroller(), { nativeEvent: { contentOffset: { x: 0, y } } }),
    /** The time after a scroll event in which the list gets no further one. */
    throttle: () => scroller().props.scrollEventThrottle,
  };
};

beforeEach(() => void jest.useFakeTimers());

test("rows that render slowly don't load the next page, and a page that leaves free space does", () => {
  const list = open();
  list.show(pageTo(20));
  for (let row = 1; row < 20; row += 1) list.draw(row);
  act(() => jest.advanceTimersByTime(1000));
  expect(list.onNextPage).not.toHaveBeenCalled();
  list.draw(20);
  expect(list.onNextPage).not.toHaveBeenCalled();
  list.scroll(1200);
  list.scroll(1300);
  expect(list.onNextPage).toHaveBeenCalledTimes(1);

  const short = open();
  short.show(pageTo(3));
  short.draw(3);
  expect(short.onNextPage).toHaveBeenCalledTimes(1);
  short.show(pageTo(5));
  short.draw(5);
  expect(short.onNextPage).toHaveBeenCalledTimes(2);
});

test('a quick flick loads the next page on Android, which drops scroll events that come too soon', () => {
  const list = open();
  list.show(pageTo(20));
  list.draw(20);
  let reportedAt = 0;
  for (const [time, place] of [100, 400, 800, 1100, 1300].entries()) {
    const now = 1000 + time * 16;
    if (list.throttle() >= Math.max(17, now - reportedAt)) continue;
    reportedAt = now;
    list.scroll(place);
  }
  expect(list.onNextPage).toHaveBeenCalledTimes(1);
});

test('a list that another screen covers loads nothing', () => {
  const list = open();
  list.show(pageTo(20));
  list.draw(20);
  fireEvent(screen.UNSAFE_getByType(FlatList), 'contentSizeChange', 0, 0);
  expect(list.onNextPage).not.toHaveBeenCalled();
});

test('a page that failed is loaded again only if the user asks for it', () => {
  const list = open();
  list.show(pageTo(3));
  list.draw(3);
  list.show(pageTo(3), Status.Error);
  act(() => jest.advanceTimersByTime(1000));
  expect(list.onNextPage).toHaveBeenCalledTimes(1);
  fireEvent.press(screen.getByText('Try again'));
  expect(list.onNextPage).toHaveBeenCalledTimes(2);
});
