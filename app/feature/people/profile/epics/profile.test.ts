import { applyMiddleware, createStore } from 'redux';
import { of, throwError } from 'rxjs';
import { RouteNames } from '@/common/navigation/routeNames';
import { stateOf } from '@/common/testing/people';
import { storeClientSummary, userProfileAssign } from '@/common/user/actions';
import { userReducer } from '@/common/user/reducer/user';
import { userProfileReducer } from '@/common/user/reducer/userProfile';
import * as User from '@/common/user/selectors';
import { createEpicMiddleware } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { openProfile } from '@/feature/people/profile/actions';
import { profileEpics } from '@/feature/people/profile/epics/profile';
import { network } from '@/platform/network/network';

const [OWN, COLLEAGUES, STRANGER] = [11, 12, 13];
const noReception = () => throwError(() => new Error('no reception'));
const refusal = () => throwError(() => ({ response: { status: 403, data: {} } }));

const start = () => {
  const ask = jest.fn(noReception as () => any);
  const services = servicesWith({
    NavigationService: { selectors: { currentScreenKey: () => undefined } as any },
    Units: {},
    User,
    userService: { checkUserPermission$: ask } as any,
  });
  const middleware = createEpicMiddleware(services);
  const seen: string[] = [];
  const known = stateOf('trainer');
  const first = {
    ...known,
    userProfile: { [User.id(known, true)]: User.profile(known, User.id(known, true)) },
    user: { ...known.user, clients: [{ id: OWN, firstName: 'Clara', phone: '206-555-1407' }] },
    clientList: { searchList: [] },
  } as unknown as RootState;
  const store = createStore((state: RootState = first, action: any) => {
    if (action.payload?.name === RouteNames.Profile) seen.push(`opens ${action.payload.params.id}`);
    if (action.type === 'SHOW_INFO') seen.push('tells');
    return {
      ...state,
      user: userReducer(state.user, action),
      userProfile: userProfileReducer(state.userProfile, action),
    };
  }, applyMiddleware(middleware));
  middleware.run(profileEpics);
  const open = async (id: number, isPermissionRequired = true) => {
    seen.length = 0;
    store.dispatch(openProfile(id, undefined, undefined, undefined, isPermissionRequired));
    await new Promise((resolve) => setTimeout(resolve, 10));
    return [...seen];
  };
  return { ask, open, store };
};

test('without a connection own clients open with the data of the list, and others only if they were loaded before', async () => {
  jest.spyOn(network, 'isConnected').mockReturnValue(false);
  const { ask, open, store } = start();
  expect(await open(OWN)).toEqual([`opens ${OWN}`]);
  expect(store.getState().userProfile[OWN]).toMatchObject({ firstName: 'Clara', phone: '206-555-1407' });
  for (const isPermissionRequired of [true, false]) {
    expect(await open(STRANGER, isPermissionRequired)).toEqual(['tells']);
  }
  store.dispatch(userProfileAssign(COLLEAGUES, { firstName: 'Jonas' }));
  store.dispatch(storeClientSummary(COLLEAGUES, { workoutsTotal: 7 }));
  expect(await open(COLLEAGUES)).toEqual([`opens ${COLLEAGUES}`]);

  // Only a refusal by the server hides a known user. Afterwards that user stays hidden without a connection, too.
  ask.mockImplementation(refusal);
  expect(await open(COLLEAGUES)).toEqual(['tells']);
  ask.mockImplementation(() => of({ data: { manageUser: false } }));
  expect(await open(COLLEAGUES)).toEqual(['tells']);
  ask.mockImplementation(noReception);
  expect(await open(COLLEAGUES)).toEqual(['tells']);
});
