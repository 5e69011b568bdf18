/*
 * Runs messenger epics in a real Redux store against a fake server, for tests. Actions given to
 * `send` pass the epic middleware and the messenger's reducer, while requests go to `answer`. A
 * test then compares the recorded actions, the requests and the state.
 */
import { applyMiddleware, combineReducers, createStore } from 'redux';
import { RouteNames } from '@/common/navigation/routeNames';
import { type PersonKey, stateOf } from '@/common/testing/people';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware, type Epic } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { messengerReducer } from '@/feature/community/messenger/reducer/messengerV4';
import { MessengerService } from '@/feature/community/messenger/service';

export type Answer = { status?: number; data?: unknown };

type Setting = {
  epic: Epic;
  answer: (operation: string, body: any) => Answer | Promise<Answer>;
  services?: Parameters<typeof servicesWith>[0];
  as?: PersonKey;
  /** The state of other features. */
  slices?: Partial<RootState>;
};

/** Starts the messenger's slice and some of its epics. `answer` returns the server's responses. */
export const startMessenger = ({ epic, answer, services, as = 'trainer', slices }: Setting) => {
  const operationOf = (url: string) => url.split('/').at(-1) ?? '';
  const requests = fakeServer(({ url, body }) => answer(operationOf(url), body));
  const middleware = createEpicMiddleware(
    servicesWith({
      messengerService: new MessengerService(new RequestService('https://api.test')),
      persistor: { flush: async () => true },
      QlUsage: {} as any,
      RouteNames,
      User: {} as any,
      userGroupService: {} as any,
      ...services,
    }),
  );
  const seen: Action[] = [];
  // A reducer that only records actions, including those that Redux dispatches itself during
  // setup. It returns `null` because `combineReducers` rejects `undefined`.
  const log = (slice = null, action: Action) => {
    seen.push(action);
    return slice;
  };
  const state = stateOf(as, slices);
  // `combineReducers` drops slices without a reducer, so the other features get one that keeps
  // their initial state. The real messenger reducer is spread in later and wins.
  const others = Object.fromEntries(Object.keys(state).map((name) => [name, (slice = null) => slice]));
  const store = createStore(
    combineReducers({ ...others, messengerV4: messengerReducer, log }) as any,
    state as any,
    applyMiddleware(middleware),
  );
  middleware.run(epic);
  return {
    /** All actions since the start, and all requests with their operations since the last call of `sent`. */
    seen,
    // `splice(0)` empties the list, so the next call only returns newer requests.
    sent: () => requests.splice(0).map(({ url, body }) => [operationOf(url), body] as const),
    state: () => store.getState() as unknown as RootState,
    send: async (...actions: Action[]) => {
      for (const action of actions) store.dispatch(action);
      // Gives epics and answers 15 ms of real time. Slower answers arrive after `send` has
      // returned.
      await new Promise((resolve) => setTimeout(resolve, 15));
    },
  };
};
