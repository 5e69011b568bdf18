import { screen } from '@testing-library/react-native';
import { lastValueFrom, of, toArray } from 'rxjs';
import { stateOf } from '@/common/testing/people';
import { userProfileUpdate } from '@/common/user/actions';
import * as User from '@/common/user/selectors';
import { UserService } from '@/common/user/service';
import type { UserProfile } from '@/common/user/types';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { strings } from '@/core/strings/strings';
import { changePrivilege, switchUserTrainer } from '@/feature/people/memberRole/actions';
import { memberRoleEpics } from '@/feature/people/memberRole/epics';
import { AssignToScreen } from '@/feature/people/memberRole/screens/AssignToScreen';
import { ChangeMemberTrainerScreen } from '@/feature/people/memberRole/screens/ChangeMemberTrainerScreen';
import { renderIn } from '@/ui/kit/testing/renderIn';

const CLIENT = 11;
const TARA = { id: 5, firstName: 'Tara', locations: [{ id: 3 }] };

test.each([
  ['keeps a trainer who works there', 3, 'Tara'],
  ['needs another trainer if theirs doesn’t work there', 4, 'Select'],
  ['may have a role that this version doesn’t know', 4, 'Riverside', 'digital' as 'fullAccess'],
])('a client who moves to another location %s', async (_, id, shown, role = 'fullAccess' as const) => {
  const state = stateOf('owner');
  const profile = { role, status: 'active', trainerID: TARA.id, trainerName: 'Tara' } as const;
  const userTrainers = { data: [TARA], byLocation: {} } as object;
  // The user has picked another location.
  const edited = { location: { id, name: 'Riverside', isActive: true } };
  const workflowState = { byKey: { [`assignTo_${CLIENT}`]: { state: { seen: {}, edited } } } };
  await renderIn(<AssignToScreen {...({ route: { params: { clientId: CLIENT } } } as any)} />, {
    slices: { ...state, userTrainers, userProfile: { [CLIENT]: profile }, workflowState } as object,
  });
  screen.getByText(shown);
});

const place = { locationID: 3, trainerID: TARA.id };

test.each<[string, Action, UserProfile]>([
  ['shows the new trainer', switchUserTrainer({ userID: CLIENT, ...place }, {}), { ...place, trainerName: 'Tara' }],
  [
    'keeps the name of a trainer who isn’t loaded',
    changePrivilege({ userID: CLIENT, role: 'offline', trainerID: 6 }, {}),
    { role: 'offline', trainerID: 6, status: 'active' },
  ],
])('after a change, a client’s profile %s at once, because its reload may fail', async (_, change, shown) => {
  fakeServer(() => ({ data: { code: 0, usrProfile: [{ id: CLIENT }] } }));
  const userTrainers = { data: [], byLocation: { 3: { data: [TARA], total: 1 } } } as any;
  const services = servicesWith({
    userService: new UserService(new RequestService('https://api.test')),
    InfoBlock: { showSavedBlock: () => undefined },
    NavigationService: {} as any,
    User,
  });
  const store = { getState: () => stateOf('owner', { userTrainers }), dispatch: jest.fn() };
  const followed = await lastValueFrom(memberRoleEpics(of(change) as any, store, services).pipe(toArray()));
  expect(followed).toContainEqual(userProfileUpdate(CLIENT, shown));
});

test.each([
  ['no trainer works there', { 4: { data: [], total: 0 } }, 1],
  ['the list isn’t loaded yet', {}, 0],
])('the message that there are no trainers is shown or hidden where %s', async (_, byLocation, count) => {
  const userTrainers = { data: [TARA], total: 1, byLocation } as object;
  await renderIn(<ChangeMemberTrainerScreen {...({ route: { params: { locationId: 4 } } } as any)} />, {
    slices: { ...stateOf('owner'), userTrainers } as object,
  });
  expect(screen.queryAllByText(strings.nullScreen.trainerPicker.title)).toHaveLength(count);
});
