/*
 * Runs the epics of the video call against a real store and reducer, with a server whose responses
 * the tests hold back. A test sends an action, which may cause a request, and later answers that
 * request by its index. So it decides what happens between request and response. The checks use
 * the recorded actions and the state of the call.
 */
import { applyMiddleware, combineReducers, createStore } from 'redux';
import { navigateBack, navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer, later } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import {
  cleanUpVideoRoom,
  joinVideoCall,
  openVideoCall,
  setVideoRoomState,
} from '@/feature/community/videoCall/actions';
import { videoCallEpics } from '@/feature/community/videoCall/epics';
import { videoCallReducer } from '@/feature/community/videoCall/reducer';
import { RoomState, type VideoCallState } from '@/feature/community/videoCall/types';
import { AppointmentsService } from '@/feature/schedule/appointments/service';

/**
 * A refusal by the server. The epic chooses its message by `code` alone, not by the status.
 */
const PASSED = { status: 406, data: { code: 2102 } };

const start = () => {
  const answers: ReturnType<typeof later<{ status?: number; data: object }>>[] = [];
  // Each request gets a promise that stays open until a test resolves it. The index in `answers`
  // is the order of the requests, counted from 0 for each `start`.
  fakeServer(() => {
    const answer = later<{ status?: number; data: object }>();
    answers.push(answer);
    return answer.promise;
  });
  const { appointments, ...state } = stateOf('fullClient');
  // Only appointment 8 is known, as a class. For 7, the epic falls back to its default category.
  const known = { 8: { id: 8, eventCategory: 'class' } };
  // The call's screen always counts as the current one, so a refusal goes back and cleans up
  // instead of only setting the error state.
  const services: any = {
    appointmentsService: new AppointmentsService(new RequestService('https://api.test')),
    NavigationService: { selectors: { currentScreenName: () => RouteNames.VideoCall } },
    RouteNames,
    User,
  };
  const seen: Action[] = [];
  const others = Object.fromEntries(Object.keys(state).map((key) => [key, (slice = null) => slice]));
  const middleware = createEpicMiddleware(services);
  const store = createStore(
    combineReducers({
      ...others,
      appointments: (slice = null) => slice,
      videoCall: videoCallReducer,
      log: (slice = null, action: Action) => {
        seen.push(action);
        return slice;
      },
    }),
    {
      ...state,
      videoCall: undefined,
      appointments: { ...appointments, appointmentsReducer: { ...appointments?.appointmentsReducer, data: known } },
    } as any,
    applyMiddleware(middleware),
  );
  middleware.run(videoCallEpics);
  // Longer than the 1000 milliseconds for which the epics ignore repeated actions. After an
  // awaited `send`, the next action is therefore accepted again. The asynchronous version also
  // lets promises continue.
  const settle = () => jest.advanceTimersByTimeAsync(1100);
  return {
    seen,
    call: () => (store.getState() as unknown as { videoCall: VideoCallState }).videoCall.data,
    // Dispatches before it waits. So a test that doesn't await `send` can send the next action
    // without any simulated time passing.
    send: async (action: Action) => {
      store.dispatch(action);
      await settle();
    },
    answer: async (index: number, answer: { status?: number; data: object } | Promise<never>) => {
      // Empties the same array that the tests hold, so that afterwards it contains only what the
      // response has caused.
      seen.length = 0;
      answers[index].give(answer as { data: object });
      await settle();
    },
  };
};

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const admitted = { data: { token: 'key', room: 'one' } };

// Each row breaks one condition for accepting the response to call 7: the state is no longer one
// of waiting, the appointment is 8, or there is no appointment.
test.each([
  ['the running call', [setVideoRoomState(RoomState.Connected)]],
  ['another call', [openVideoCall(8)]],
  ['the state after the call', [cleanUpVideoRoom()]],
])("a late response doesn't change %s", async (_what, meanwhile) => {
  // Both a success and a refusal must have no effect. Each needs a new store, because the first
  // request can be answered only once.
  for (const answer of [admitted, PASSED]) {
    const app = start();
    await app.send(openVideoCall(7));
    for (const action of meanwhile) await app.send(action);
    const before = app.call();
    await app.answer(0, answer);
    expect(app.seen).toEqual([]);
    // Compares the identity of the object, so even a replacement with equal content would fail.
    expect(app.call()).toBe(before);
  }
});

test('a response in time opens the lobby, and a refusal closes it and shows the reason', async () => {
  const app = start();
  await app.send(openVideoCall(8));
  await app.answer(0, admitted);
  expect(app.call()).toEqual({ appointmentID: 8, roomState: RoomState.Preview, token: 'key', room: 'one' });

  await app.send(openVideoCall(8));
  await app.answer(1, PASSED);
  // Searches the whole payload for the text, so the test doesn't depend on the dialog's structure.
  // Actions without a payload give `undefined` here, hence the `?.`.
  const dialog = app.seen.find(({ payload }: any) =>
    JSON.stringify(payload)?.includes(strings.videoCall.error.inPast.class),
  );
  expect(dialog).toBeDefined();
  expect(app.seen.filter(({ type }) => type === navigateBack.type)).toHaveLength(1);
  expect(app.call().appointmentID).toBeUndefined();
});

test('the lobby stays open if a response is lost, and the user can switch to another call', async () => {
  const app = start();
  await app.send(openVideoCall(7));
  await app.answer(0, { data: {} });
  await app.send(joinVideoCall(7));
  // An error without a code, as when the connection fails. The lobby was already open when this
  // request was sent, so the epic ignores the failure.
  await app.answer(1, Promise.reject(new Error('Network Error')));
  expect(app.call()).toMatchObject({ appointmentID: 7, roomState: RoomState.Preview });

  // The lobby has just repeated the request.
  app.send(joinVideoCall(7));
  // Follows the repeated request at once, within its pause of 1000 milliseconds. Opening another
  // call must end that pause, otherwise the request for call 8 would be dropped.
  await app.send(openVideoCall(8));
  // Index 3 is the request for call 8. Requests 0 and 1 are answered, and 2 is the repeated one
  // for call 7, which stays open.
  await app.answer(3, admitted);
  expect(app.call()).toMatchObject({ appointmentID: 8, token: 'key' });
});

test("a second tap doesn't open the call again", async () => {
  const app = start();
  // Not awaited, so the second tap comes at the same simulated moment and falls into the pause.
  app.send(openVideoCall(7));
  await app.send(openVideoCall(7));
  expect(app.seen.filter(({ type }) => type === navigateTo.type)).toHaveLength(1);
});
