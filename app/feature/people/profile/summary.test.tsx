import { fireEvent, screen } from '@testing-library/react-native';
import type { GroupSettings } from '@/common/group/types';
import { people, stateOf } from '@/common/testing/people';
import { ClientRole, type UserProfile } from '@/common/user/types';
import { AccessStatus } from '@/feature/people/profile/components/summary/AccessStatus';
import { ReferralDetails } from '@/feature/people/profile/components/summary/ReferralDetails';
import { UserAccountType } from '@/feature/people/profile/components/summary/UserAccountType';
import { renderIn } from '@/ui/kit/testing/renderIn';
import { ActionSheetContext } from '@/ui/sheets/action/ActionSheetProvider';

const CLIENT = 11;
const { FullAccess, Offline, Basic } = ClientRole;
const { id: trainerId } = people.trainer.profile;

test('what was never counted shows nothing, and a count of none is none', async () => {
  await renderIn(<AccessStatus cardioTotal="0" workoutsTotal={0} />);
  expect(screen.getAllByText('Not yet')).toHaveLength(4);
  screen.getByText('0');
  await screen.rerender(<ReferralDetails referredClients={0} />);
  screen.getByText('0');
  await screen.rerender(<ReferralDetails referredBy="" />);
  expect(screen.queryByText(/^Referred/)).toBeNull();
});

const manage = { permission: { allowManageClient: true } };
const coaching = { addons: { fitness: { enabled: true } } };
const basic = { addons: { basicMember: { enabled: true } } };
const all = { ...manage, addons: { ...coaching.addons, ...basic.addons } };

test.each<[string, UserProfile, GroupSettings, string[] | undefined]>([
  ['Pending', { role: FullAccess, status: 'pending' }, coaching, undefined],
  [
    'Pending',
    { role: FullAccess, status: 'pending' },
    all,
    ['Activate as coaching', 'Activate as basic', 'Deactivate', 'Cancel'],
  ],
  ['Deactivated', { role: Basic, status: 'deactivated' }, { ...manage, ...basic }, ['Activate as basic', 'Cancel']],
  ['Offline', { role: Offline, status: 'active' }, coaching, ['Change coaching type', 'Cancel']],
  ['Basic', { role: Basic, status: 'active' }, all, ['Change to coaching', 'Deactivate', 'Cancel']],
])('a client who is "%s" (%j) in a business with %j can be made: %j', async (line, profile, business, options) => {
  const show = jest.fn();
  const state = stateOf('trainer', { groupSettings: { [trainerId]: business } });
  const { role, status } = profile as Required<UserProfile>;
  await renderIn(
    <ActionSheetContext value={{ showActionSheetWithOptions: show }}>
      <UserAccountType id={CLIENT} role={role as ClientRole} status={status} />
    </ActionSheetContext>,
    { slices: { ...state, userProfile: { ...state.userProfile, [CLIENT]: profile } } },
  );
  await fireEvent.press(screen.getByText(line));
  expect(show.mock.calls[0]?.[0].options).toEqual(options);
});
