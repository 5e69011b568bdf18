import { fireEvent, screen } from '@testing-library/react-native';
import { GroupMembersPicker } from '@/feature/community/groups/components/membersPicker/GroupMembersPicker';
import { renderIn } from '@/ui/kit/testing/renderIn';

it('offers the clients who are no members yet, and reports all that are chosen', () => {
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
  expect(onChange.mock.calls).toEqual([[[2, 1]], [[]]]);
});
