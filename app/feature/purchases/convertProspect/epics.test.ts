/*
 * Runs the real epics and services for joining against a fake server and judges them by the
 * requests sent and the actions dispatched. `join` plays one scenario and reduces it to a few
 * flags, which the table compares with the expected outcome. The server's view of the user can
 * change during the charge, which lets a test separate what happened on the server from what the
 * response said. The last test covers the payment service alone.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { applyMiddleware, createStore } from 'redux';
import { firstValueFrom } from 'rxjs';
import * as Group from '@/common/group/selectors';
import { navigateBack, navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { people, stateOf } from '@/common/testing/people';
import { userProfileAssign } from '@/common/user/actions';
import * as User from '@/common/user/selectors';
import { UserService } from '@/common/user/service';
import { showInfo } from '@/core/requests/actions';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import { convertProspectPaymentMethodAction, endJoining } from '@/feature/purchases/convertProspect/actions';
import { convertProspectEpics } from '@/feature/purchases/convertProspect/epics';
import { ConvertProspectService } from '@/feature/purchases/convertProspect/service';
import { membershipPaths } from '@/feature/purchases/membership/paths';
import { membershipReducer } from '@/feature/purchases/membership/reducer';
import { MembershipService } from '@/feature/purchases/membership/service';
import { PaymentInfoService } from '@/feature/purchases/paymentInfo/service';

const { profile } = people.prospect;
const plan = {
  planId: 'P1',
  planName: 'Open',
  downPaymentTotalAmount: '$20.00',
  schedules: [],
  downPayments: [],
  clubFees: [],
};
/**
 * Starts from the reducer's initial state, so only the plan list has to be given. The plan's price
 * here is the one that the guest sees.
 */
const membership = { ...membershipReducer(undefined, { type: 'START' }), membershipPlans: [plan] };
/**
 * `unknown` means that requests for the membership and the profile fail with 504, so the app can't
 * find out whether the user has joined.
 */
type Profile = 'guest' | 'member' | 'unknown';

// Whatever one case leaves in the storage would otherwise still be there for the next one.
beforeEach(() => AsyncStorage.clear());

/**
 * Lets a guest join. `before` and `after` say what the server returns as the user's membership before and after the conversion,
 * and `status` is the status of the conversion's response.
 */
const join = async ([before, after]: Profile[], status: number, presses = 1, price = '$20.00') => {
  // The server's current view of the user. Cases without a second entry expect no charge, so
  // `after` isn't read in them.
  let known = before;
  const sent = fakeServer(({ url }) => {
    if (url.includes('ConvertProspect')) {
      // Changes even if `status` is an error. With `member` and 504 the server has converted the
      // guest, but the app gets no confirmation.
      known = after;
      return { status, data: { code: status === 200 ? 0 : 1, message: '' } };
    }
    if (url.includes(membershipPaths.getPlans)) {
      return { data: { plans: [{ ...plan, downPaymentTotalAmount: price }], hasMore: false } };
    }
    if (url.includes(membershipPaths.getMembership)) {
      return known === 'unknown' ? { status: 504 } : { data: { isProspect: known === 'guest' } };
    }
    // The first match wins, so this check has to stay below the more specific ones. Only profile
    // requests are meant to get past it.
    if (url.includes('Payment') || known === 'unknown') return { status: 504 };
    return { data: { usrProfile: [{ ...profile, prospect: known === 'guest' ? profile.prospect : null }] } };
  });
  const requests = new RequestService('https://api.test');
  const seen: Action[] = [];
  const middleware = createEpicMiddleware({
    Group,
    NavigationService: {
      selectors: {
        // The open screen is the checkout for `P1`, the same plan as in the dispatched action.
        // `convertEpic` closes a checkout only if the plan matches, which is what `isClosed`
        // observes.
        currentScreenName: () => RouteNames.ConvertProspectCheckoutScreen,
        currentScreenParams: () => ({ planId: 'P1' }),
        getSnapshot: () => ({ routes: [{ name: RouteNames.ConvertProspectCheckoutScreen }], index: 0 }),
      },
    },
    RouteNames,
    User,
    convertProspectService: new ConvertProspectService(requests),
    membershipService: new MembershipService(requests),
    paymentInfoService: new PaymentInfoService(requests),
    userService: new UserService(requests),
  } as any);
  // The reducer only records actions and never changes the state. The user therefore stays a guest
  // in the store, and the outcome has to be read from `seen`.
  const store = createStore((state = stateOf('prospect', { membership }), action: Action) => {
    seen.push(action);
    return state;
  }, applyMiddleware(middleware));
  middleware.run(convertProspectEpics);
  // The presses follow each other without waiting, so the later ones arrive while the first is
  // still being handled. `exhaustMap` in `convertEpic` ignores them.
  for (let press = 0; press < presses; press += 1) {
    store.dispatch(convertProspectPaymentMethodAction({ data: { paymentPlanId: 'P1' } }));
  }
  // The epics offer no promise to wait for, so the test gives the answers of the fake server 50 ms
  // to pass through.
  await new Promise((resolve) => setTimeout(resolve, 50));
  return {
    charged: sent.filter(({ url }) => url.includes('ConvertProspect')).length,
    isWelcome: seen.some(
      (action) => navigateTo.match(action) && action.payload.name === RouteNames.ConvertProspectConfirmationReimagine,
    ),
    showsMessage: seen.some((action) => showInfo.match(action) && Boolean(action.payload.message)),
    isClosed: seen.some(navigateBack.match),
    isForgotten: seen.some(endJoining.match),
    // Has to be set explicitly. Otherwise the response to an older profile request could make the member a guest again.
    isMember: seen.some((action) => userProfileAssign.match(action) && action.payload.profile.prospect === null),
  };
};

/**
 * The usual results of joining and of failing. A row spreads one of them and overrides single
 * flags after it, since the later key wins.
 */
const welcome = { isWelcome: true, showsMessage: false, isClosed: false, isForgotten: true, isMember: true };
const refused = { isWelcome: false, showsMessage: true, isClosed: true, isForgotten: false, isMember: false };

// Each row has a title, the server's view before and after the charge, the status of the charge,
// and the outcome. With 504 the view afterwards decides: `member` leads to the welcome, while
// `unknown` shows a message and leaves the checkout open.
test.each<[string, Profile[], number, object]>([
  ['several presses charge once', ['guest', 'member'], 200, { charged: 1, ...welcome }],
  [
    'makes the guest a member also if the new profile can’t be loaded',
    ['guest', 'unknown'],
    200,
    { charged: 1, ...welcome },
  ],
  ['shows a refusal', ['guest', 'guest'], 406, { charged: 1, ...refused }],
  ['makes the guest a member after a lost response', ['guest', 'member'], 504, { charged: 1, ...welcome }],
  ['says that the payment isn’t confirmed', ['guest', 'unknown'], 504, { charged: 1, ...refused, isClosed: false }],
  ['doesn’t charge a guest who has joined before', ['member'], 200, { charged: 0, ...welcome, showsMessage: true }],
  [
    'asks first if the membership can’t be loaded',
    ['unknown'],
    200,
    { charged: 0, ...refused, showsMessage: false, isClosed: false },
  ],
])('joining as a guest: %s', async (_, asked, status, outcome) => {
  // Three presses in every row, so each outcome also proves that there is at most one charge.
  expect(await join(asked, status, 3)).toEqual(outcome);
});

// The store holds $20.00 and the server now answers $30.00, so the price check must stop the
// payment before the charge. `toMatchObject` leaves the other flags open.
test("doesn't charge a guest when the price differs from the one on the screen", async () => {
  expect(await join(['guest', 'member'], 200, 1, '$30.00')).toMatchObject({ charged: 0, isWelcome: false });
});

// The response contains more than the two account types. `toEqual` fails on any additional defined
// key, so the test also catches a new field that is passed through.
test('stores no card or account numbers from the pay page', async () => {
  const kind = { accountType: 'card', detailAccountType: 'visacredit' };
  fakeServer(() => ({ data: { result: { ...kind, accountNumber: '4000123456784242' }, securityCode: '123' } }));
  const service = new PaymentInfoService(new RequestService('https://api.test'));
  expect(await firstValueFrom(service.getDetailByTransactionIdMethod$('1'))).toEqual({ result: kind });
});
