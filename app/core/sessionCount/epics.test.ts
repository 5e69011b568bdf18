/*
 * Runs both session epics against a store built from a test person, and checks the actions they
 * emit, the requests for a rating and the stored count. A helper sends one action through an epic
 * and collects what comes out. The channel for rating requests and the locally stored rating
 * aren't mocked here, so their state passes from one step to the next, and the order of the steps
 * matters.
 */
import { Subject } from 'rxjs';
import * as Group from '@/common/group/selectors';
import { type PersonKey, stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import { externalLinks } from '@/core/externalLinks/externalLinks';
import { showPromt } from '@/core/requests/actions';
import { npsRating, storeUserSessionCount, userSetSessionCount } from '@/core/sessionCount/actions';
import { checkUserSessionCount, npsRatingEpic } from '@/core/sessionCount/epics';
import { NPSEmitAction, observe } from '@/core/sessionCount/npsEmitter';
import { sessionCountReducer } from '@/core/sessionCount/reducer';
import type { Epic } from '@/core/store/epics';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { storeReview } from '@/platform/storeReview/storeReview';

jest.mock('@/core/externalLinks/externalLinks', () => ({ externalLinks: { openApp: jest.fn() } }));
// By default the store is available and accepts a request, so a rating of 9 or 10 reaches it.
// Single calls override this below.
jest.mock('@/platform/storeReview/storeReview', () => ({
  storeReview: { isAvailable: jest.fn(async () => true), request: jest.fn(async () => undefined) },
}));

/** Returns the actions that the epic emits while this user is signed in. */
const answer = async (epic: Epic, action: unknown, person: PersonKey, sessionCount = {}) => {
  const actions = new Subject<any>();
  const answers: any[] = [];
  const store = { getState: () => stateOf(person, { sessionCount }), dispatch: jest.fn() };
  epic(actions as any, store, { Group, User } as any).subscribe((one) => answers.push(one));
  actions.next(action);
  // The rating epic answers through a chain of promises. Without this wait the list would be
  // returned before they have settled, and would still be empty.
  await new Promise(setImmediate);
  return answers;
};

// The counts exclude the session that is just starting. So 50 means that the 51st begins. 150
// isn't a multiple of 100, so it doesn't lead to a request.
test.each([
  ['fullClient', undefined, false],
  ['fullClient', 49, false],
  ['fullClient', 50, true],
  ['fullClient', 99, false],
  ['fullClient', 100, true],
  ['fullClient', 150, false],
  ['fullClient', 200, true],
  ['clubClient', 50, false],
] as const)(
  'for %s after %s sessions, whether the app asks for a rating is %s, and the session is counted',
  async (person, count, isAsked) => {
    const ask = jest.fn();
    const stop = observe(NPSEmitAction.show, ask);
    const userId = User.id(stateOf(person));
    // Without a count the user's entry is missing, which must be treated as 0: no request, and a
    // new count of 1.
    const state = count ? { [userId]: count } : {};
    const [counted] = await answer(checkUserSessionCount, userSetSessionCount(), person, state);
    expect(ask).toHaveBeenCalledTimes(isAsked ? 1 : 0);
    expect(sessionCountReducer(state, counted)).toEqual({ [userId]: (count ?? 0) + 1 });
    // The channel belongs to the module and outlives this case, so an observer that stays would
    // also receive the requests of later cases.
    stop();
  },
);

test('only stores the number of sessions of the last user', () => {
  expect(sessionCountReducer({ 11: 70 }, storeUserSessionCount(12))).toEqual({ 12: 1 });
});

test('a request for a rating waits until a component listens', async () => {
  // Nobody observes at this moment, so the channel has to keep the request.
  await answer(checkUserSessionCount, userSetSessionCount(), 'fullClient', { 11: 50 });
  const ask = jest.fn();
  // Each observer is removed as soon as it is added. The first one receives the waiting request,
  // which uses it up, so the second gets nothing.
  observe(NPSEmitAction.show, ask)();
  observe(NPSEmitAction.show, ask)();
  expect(ask).toHaveBeenCalledTimes(1);
});

test.each([
  ['Type must be a string instead number found', 1, jest.fn()],
  ['Unknow type hideNPS. Type must be one of showNPS', 'hideNPS', jest.fn()],
  ['observer must be a function instead undefined found', 'showNPS', undefined],
])('%s', (message, kind, observer) => {
  expect(() => observe(kind as any, observer as any)).toThrow(message);
});

test('users with a high rating are sent to the app store once, and all others are asked for ideas', async () => {
  const rate = (rating: number, person: PersonKey = 'fullClient') => answer(npsRatingEpic, npsRating(rating), person);
  const event = (rating: number) => qlUsageThrowEvent('NPS rating', { rating });
  const asked = expect.objectContaining({ type: showPromt.type });

  expect(await rate(8)).toEqual([asked, event(8)]);
  jest.mocked(storeReview.isAvailable).mockResolvedValueOnce(false);
  expect(await rate(9)).toEqual([asked, event(9)]);
  expect(storeReview.request).not.toHaveBeenCalled();

  // The failed request yields no actions and doesn't mark the user as having rated. That is why
  // the same rating reaches the store in the next step, and only the rating after that leads to
  // the prompt.
  jest.mocked(storeReview.request).mockRejectedValueOnce(new Error('no store'));
  expect(await rate(9)).toEqual([]);
  expect(await rate(9)).toEqual([event(9)]);
  expect(await rate(10)).toEqual([asked, event(10)]);
  // The setting holds the id of a single user, so the mark of the previous user doesn't apply to
  // this one.
  expect(await rate(10, 'basicClient')).toEqual([event(10)]);
});

test.each([
  ['trainer', 'https://feedback.quillmoor.com/trainers/ideas'],
  ['fullClient', 'https://feedback.quillmoor.com/clients/ideas'],
  ['clubClient', 'https://clubs.quillmoor.com/ideas/members'],
] as const)('%s can suggest features at %s', async (person, page) => {
  const [{ payload }] = await answer(npsRatingEpic, npsRating(0), person);
  const [vote, leave] = payload.buttons;
  vote.onPress();
  expect(externalLinks.openApp).toHaveBeenLastCalledWith(page);
  expect(leave).toEqual({ text: 'Not now', style: 'cancel' });
});
