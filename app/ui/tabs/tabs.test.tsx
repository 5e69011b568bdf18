import { act, fireEvent, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { FlatList, ScrollView, Text } from 'react-native';
import { renderIn } from '@/ui/kit/testing/renderIn';
import { HorizontalPager, type PagerHandle } from '@/ui/tabs/HorizontalPager';
import { Tabs } from '@/ui/tabs/Tabs';
import { XolTabs } from '@/ui/tabs/XolTabs';

const data = ['Day', 'Week', 'Month', 'Year'].map((title) => ({ title, value: title }));
const layout = (width: number, x = 0) => ({ nativeEvent: { layout: { x, y: 0, width, height: 48 } } });

it.each([
  ['classic', Tabs],
  ['redesigned', XolTabs],
] as const)('if its tabs do not fit, the %s bar keeps the selected one in the middle', (_look, Tabs) => {
  const scrollTo = jest.spyOn(ScrollView.prototype as any, 'scrollTo').mockImplementation(() => undefined);
  scrollTo.mockClear();
  const onChange = jest.fn();
  const { rerender } = renderIn(<Tabs data={data} onChange={onChange} selected="Day" />);
  const bar = () => screen.UNSAFE_getByType(ScrollView);
  data.forEach(({ title }, index) => {
    fireEvent(screen.getByTestId(`test:id/tabs_item-${title}`), 'layout', layout(100, index * 100));
  });
  fireEvent(bar(), 'layout', layout(500));
  fireEvent(bar(), 'contentSizeChange', 400, 48);
  rerender(<Tabs data={data} onChange={onChange} selected="Week" />);
  expect(scrollTo).not.toHaveBeenCalled();

  fireEvent(bar(), 'layout', layout(200));
  rerender(<Tabs data={data} onChange={onChange} selected="Month" />);
  expect(scrollTo).toHaveBeenLastCalledWith({ x: 150, animated: true });

  fireEvent.press(screen.getByText('Year'));
  expect(onChange.mock.calls).toEqual([['Year']]);
  rerender(<Tabs data={data} disabled onChange={onChange} selected="Month" />);
  fireEvent.press(screen.getByText('Day'));
  expect(onChange).toHaveBeenCalledTimes(1);
});

it('reports the page that is mostly visible, and scrolls to a page on request', () => {
  const scrollToOffset = jest.spyOn(FlatList.prototype, 'scrollToOffset').mockImplementation(() => undefined);
  const onPageChange = jest.fn();
  const pager = createRef<PagerHandle>();
  renderIn(
    <HorizontalPager
      controlRef={pager}
      data={['a', 'b', 'c']}
      keyExtractor={(page) => page}
      onPageChange={onPageChange}
      pageWidth={375}
      renderItem={({ item }) => <Text>{item}</Text>}
    />,
  );
  for (const x of [560, 570]) {
    fireEvent.scroll(screen.UNSAFE_getByType(FlatList), { nativeEvent: { contentOffset: { x, y: 0 } } });
  }
  expect(onPageChange.mock.calls.flat()).toEqual([1, 2]);
  act(() => pager.current?.scrollToIndex(2));
  expect(scrollToOffset).toHaveBeenCalledWith({ offset: 750, animated: true });
});
