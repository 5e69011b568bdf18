/*
 * Runs the usage epics with the real usage service and checks what reaches the analytics recorder
 * or the fake server. `start` connects the epics to a subject, so a test sends actions by hand and
 * changes `store.state` to switch the user. The recorder is one array shared by all tests, which
 * is why `start` empties it.
 */
import { Subject } from 'rxjs';
import { stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import * as WhiteLabel from '@/common/whiteLabel/selectors';
import { appLoggedIn, appLoggedOut, appRehydrateFinished } from '@/core/appEvents/actions';
import { startFullRefresh } from '@/core/appState/actions';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer } from '@/core/server/testing/fakeServer';
import type { RootState } from '@/core/store/state';
import { qlUsageThrowEvent, qlUsageThrowEventQMServer } from '@/core/usage/actions';
import { usageEpic } from '@/core/usage/epics';
import { QlUsage } from '@/core/usage/qlUsage';
import { QlUsageService } from '@/core/usage/service';
import { EVENT_ACTION } from '@/core/usage/types';
import { recorded } from '@/platform/analytics/tracker';

/**
 * A signed-out state: the trainer's state without the user and the group settings.
 */
const nobody = { ...stateOf('trainer'), user: {}, groupSettings: {} } as RootState;

/** Starts the usage epics and records the events that are sent. */
const start = (answer: Parameters<typeof fakeServer>[0] = () => ({})) => {
  const requests = fakeServer(answer);
  const actions = new Subject<any>();
  const emitted: unknown[] = [];
  // `getState` reads the field at each call, so a test can replace `state` while the epics are
  // running.
  const store = { state: stateOf('trainer'), getState: () => store.state, dispatch: jest.fn() };
  const services: any = {
    QlUsage,
    QlUsageService: new QlUsageService(new RequestService('https://api')),
    User,
    WhiteLabel,
  };
  usageEpic(actions as any, store, services).subscribe((action) => emitted.push(action));
  // Empties the array in place, since the recorder and the tests refer to the same one. Events of
  // an earlier test would otherwise fail the comparisons.
  recorded.length = 0;
  return { actions, store, requests, emitted };
};

test('an event contains the current user, and its own properties take precedence', () => {
  const { actions, store, emitted } = start();
  actions.next(qlUsageThrowEvent(EVENT_ACTION.NPS_RATING, { rating: 9 }, 'from the card'));
  // The state gives user 5, but the event's own 11 is the one recorded.
  actions.next(qlUsageThrowEvent(EVENT_ACTION.MENU, { userID: 11 }));
  store.state = nobody;
  // Without a user, both ids are undefined, which `toEqual` treats like missing properties.
  actions.next(qlUsageThrowEvent(EVENT_ACTION.SIGN_UP));
  expect(recorded).toEqual([
    { event: 'NPS rating - iOS', properties: { userID: 5, accountID: 10, label: 'from the card', rating: 9 } },
    { event: 'Menu - iOS', properties: { userID: 11, accountID: 10 } },
    { event: 'Sign up - iOS', properties: {} },
  ]);
  expect(emitted).toEqual([]);
});

test('events belong to the current user, and to nobody after a sign-out', () => {
  const { actions, store } = start();
  // Sets the state before the action, because the epic reads it as soon as the action arrives. The
  // extra event then shows which user and registered properties the analytics service attaches.
  const next = (state: RootState, action: unknown) => {
    store.state = state;
    actions.next(action);
    actions.next(qlUsageThrowEvent('Look'));
    return recorded.at(-1);
  };
  // These properties are registered again after each sign-out, so they also appear on events that
  // belong to nobody.
  const edition = { configAppType: '', whiteLabelAppType: 'default', bundleID: expect.any(String) };

  expect(next(nobody, appRehydrateFinished())).toEqual({ event: 'Look - iOS', properties: edition });
  const trainer = { userID: 5, accountID: 10, ...edition };
  expect(next(stateOf('trainer'), appLoggedIn())).toEqual({ userId: '5', event: 'Look - iOS', properties: trainer });
  expect(next(nobody, appLoggedOut())).toEqual({ event: 'Look - iOS', properties: edition });
  // The response to the last sign-out was late, and the next user has already signed in.
  next(stateOf('clubClient'), appLoggedIn());
  // The state has a user at this sign-out, so the identity isn't reset and the event still belongs
  // to user 21.
  expect(next(stateOf('clubClient'), appLoggedOut())).toMatchObject({ userId: '21', properties: { accountID: 20 } });
});

test("some events are sent to the app's own server, and a rejected one has no effect", async () => {
  const { actions, requests, emitted } = start(({ body }) => ({ status: body.event === 'refused' ? 500 : 200 }));
  actions.next(qlUsageThrowEventQMServer('refused'));
  // Lets the refused request finish first, so the next event shows that the epic has survived the
  // failure.
  await new Promise(process.nextTick);
  actions.next(qlUsageThrowEventQMServer(EVENT_ACTION.STARTSESSION, { fullVersion: '1.0.0' }));
  await new Promise(process.nextTick);
  // Index 0 is the refused request. The event name has no platform suffix here, unlike in the
  // analytics service.
  expect(requests[1]).toMatchObject({
    url: 'https://api.quillmoor.com/v01/usage/throwEvent',
    body: { userID: 5, event: 'Start session', platform: 'iOS', properties: { from: 'iOS', fullVersion: '1.0.0' } },
  });
  expect(emitted).toEqual([]);
});

test("a full refresh updates the user's data in the analytics service", () => {
  const { actions, store } = start();
  actions.next(startFullRefresh());
  store.state = nobody;
  // Nobody is signed in now, so the list below still has a single entry.
  actions.next(startFullRefresh());
  expect(recorded).toEqual([
    expect.objectContaining({ event: '$set', properties: { userID: 5, appVersion: QlUsage.appVersion } }),
  ]);
});
