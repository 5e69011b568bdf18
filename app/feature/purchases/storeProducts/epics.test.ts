/*
 * Checks that an offer opens only if the screen it was started from is still in front when the
 * thread has loaded. The test holds back the answer, changes the front screen, releases the answer
 * and then looks at the actions that the epic emitted.
 */
import { type Observable, of, Subject } from 'rxjs';
import { RouteNames } from '@/common/navigation/routeNames';
import { stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import type { Action } from '@/core/store/action';
import { ActionStream } from '@/core/store/epics';
import { paymentInfoReducer } from '@/feature/purchases/paymentInfo/reducer';
import { openProductShareScreen, shareProductFromSendOffer } from '@/feature/purchases/storeProducts/actions';
import { storeProductEpics } from '@/feature/purchases/storeProducts/epics';

test.each([
  ['opens for the client', 'offer to Clara', true],
  ['doesn’t open if the trainer has opened a conversation', 'thread', false],
  ['doesn’t open above the offer for the next client', 'offer to Jonas', false],
])('an offer whose thread is still loading %s', async (_, screen, isOpened) => {
  // `currentScreenKey` reads this variable at each call, so assigning it later acts as navigation.
  let inFront = 'offer to Clara';
  // A `Subject` emits only on `next`, which leaves time to change the screen before the answer.
  const answer = new Subject<{ thread?: { threadID: number } }>();
  const seen: Action[] = [];
  const actions = new ActionStream();
  // The screen name stays `SendOffer` in all cases, so only the key can tell Clara's offer from
  // the one for Jonas.
  const services = {
    messengerService: { getThread: (): Observable<unknown> => answer },
    storeService: { getPlanList$: () => of([]), getCouponList$: () => of([]) },
    NavigationService: {
      selectors: { currentScreenName: () => RouteNames.SendOffer, currentScreenKey: () => inFront },
    },
    RouteNames,
    User,
  };
  const state = stateOf('trainer', { paymentInfo: paymentInfoReducer(undefined, { type: 'START' }) });
  storeProductEpics(actions, { getState: () => state } as never, services as never).subscribe((action) => {
    seen.push(action);
  });
  actions.next(shareProductFromSendOffer({ from: 'clientProfile', selectedClients: [{ userID: 7 }] }));
  // The epic waits for the connection check first.
  await new Promise(setImmediate);
  inFront = screen;
  // The answer has no thread, as for a client without a conversation, and the offer must open even
  // so.
  answer.next({});
  expect(seen.some(openProductShareScreen.match)).toBe(isOpened);
  // Nothing else may be emitted either, because the trainer has moved on to another screen.
  if (!isOpened) expect(seen).toEqual([]);
});
