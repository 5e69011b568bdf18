import { fireEvent, screen } from '@testing-library/react-native';
import { applyMiddleware, createStore } from 'redux';
import type { GroupSettings } from '@/common/group/types';
import { people, stateOf } from '@/common/testing/people';
import * as Units from '@/common/units/units';
import { userReducer } from '@/common/user/reducer/user';
import * as User from '@/common/user/selectors';
import { UserService } from '@/common/user/service';
import { ClientRole, type UserProfile } from '@/common/user/types';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer } from '@/core/server/testing/fakeServer';
import { createEpicMiddleware } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { getClientSummary } from '@/feature/people/profile/actions';
import { PreviewInfo } from '@/feature/people/profile/components/details/PreviewInfo';
import { AccessStatus } from '@/feature/people/profile/components/summary/AccessStatus';
import { ReferralDetails } from '@/feature/people/profile/components/summary/ReferralDetails';
import { UserAccountType } from '@/feature/people/profile/components/summary/UserAccountType';
import { profileEpics } from '@/feature/people/profile/epics/profile';
import { renderIn } from '@/ui/kit/testing/renderIn';
import { ActionSheetContext } from '@/ui/sheets/action/ActionSheetProvider';

const CLIENT = 11;
const { FullAccess, Offline, Basic } = ClientRole;
const { id: trainerId } = people.trainer.profile;

test('the summary distinguishes a total of zero, no value yet, and values that failed to load', async () => {
  await renderIn(<AccessStatus totals={{ cardioTotal: '0', workoutsTotal: 0 }} />);
  expect(screen.getAllByText('Not yet')).toHaveLength(4);
  screen.getByText('0');
  await screen.rerender(<AccessStatus latestMessageDate="2020-01-02 10:00:00" totals={null} />);
  expect(screen.getAllByText('Not loaded')).toHaveLength(4);
  await screen.rerender(<AccessStatus isLoaded={false} totals={{ cardioTotal: '0' }} />);
  expect(screen.getAllByText('Not loaded')).toHaveLength(3);
  await screen.rerender(<ReferralDetails referredClients={0} />);
  screen.getByText('0');
  await screen.rerender(<ReferralDetails referredBy="" />);
  expect(screen.queryByText(/^Referred/)).toBeNull();
});

test('the details show on which local day a client has joined', async () => {
  const setup = { setupDate: '2024-03-02', joinedDate: '2024-03-06 01:30:00' };
  await renderIn(<PreviewInfo birthDate="1990-03-02" isTrainer setup={setup} units={Units.DEFAULT_UNITS} />);
  for (const day of ['2 March 1990', '2 March 2024', '5 March 2024']) screen.getByText(day);
});

const totals = { workoutsTotal: 100, cardioTotal: 7 };
const pending = new Promise<never>(() => undefined);

test.each([
  ['are still loading', [pending], 'Total cardio activities'],
  ['can’t be loaded', [{ status: 500 }], 'Not loaded'],
  ['are missing in the response', [{ data: '' }], 'Not yet'],
  ['are loaded, but fail to reload', [{ data: totals }, { status: 500 }], '100'],
])('the summary shows the total, or why it is missing, for totals that %s', async (_, answers, expected) => {
  fakeServer(() => answers.shift() ?? pending);
  const userService = new UserService(new RequestService('https://api.test'));
  const middleware = createEpicMiddleware(servicesWith({ NavigationService: {}, Units, User, userService }));
  const store = createStore(
    (state: RootState = stateOf('trainer'), action: any) => ({ ...state, user: userReducer(state.user, action) }),
    applyMiddleware(middleware),
  );
  middleware.run(profileEpics);
  for (const _answer of [...answers]) {
    store.dispatch(getClientSummary(CLIENT));
    await new Promise((resolve) => setTimeout(resolve, 10));
  }
  await renderIn(<AccessStatus totals={store.getState().user.clientSummary[CLIENT]} />);
  const texts = screen.getAllByText(/./).map(({ props }) => props.children);
  expect(texts[texts.indexOf('Total workouts') + 1]).toBe(expected);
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
  ['digital', { role: 'digital' as ClientRole, status: 'active' }, all, ['Change to coaching', 'Deactivate', 'Cancel']],
])('the menu for a client "%s" (%j) in a business with %j offers: %j', async (line, profile, business, options) => {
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
