/*
 * Tests which clients the picker offers, what it reports on a press, and that it asks for more
 * results when no row is left to show.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { FlatList } from 'react-native';
import { GroupMembersPicker } from '@/feature/community/groups/components/membersPicker/GroupMembersPicker';
import { renderIn } from '@/ui/kit/testing/renderIn';

it("offers only clients who aren't members yet, and reports all selected ids", () => {
  const onChange = jest.fn();
  const clients = [
    { id: 1, firstName: 'Clara', lastName: 'Bergmann' },
    { id: 2, firstName: 'Ben' },
    { id: 3, firstName: 'Mia' },
  ];
  renderIn(
    <GroupMembersPicker clients={clients} hiddenClients={[{ id: 3 }]} onChange={onChange} selectedClients={[2]} />,
  );
  expect(screen.queryByText('Mia')).toBeNull();
  fireEvent.press(screen.getByText('Clara Bergmann'));
  fireEvent.press(screen.getByText('Ben'));
  // The selection stays [2] between the presses, because the test doesn't pass the reported ids
  // back. The first press adds 1 to it, and the second removes 2 from it.
  expect(onChange.mock.calls).toEqual([[[2, 1]], [[]]]);
});

it('loads the next page if everybody on the first one is already a member', () => {
  jest.useFakeTimers();
  const onNextPage = jest.fn();
  const clients = [{ id: 1, firstName: 'Clara' }];
  renderIn(
    <GroupMembersPicker
      clients={clients}
      hiddenClients={clients}
      onChange={jest.fn()}
      onNextPage={onNextPage}
      selectedClients={[]}
    />,
  );
  // Tests have no real layout, so this event gives the list a size.
  fireEvent(screen.UNSAFE_getByType(FlatList), 'layout', { nativeEvent: { layout: { width: 400, height: 700 } } });
  act(() => jest.advanceTimersByTime(1000));
  expect(onNextPage).toHaveBeenCalledTimes(1);
});
