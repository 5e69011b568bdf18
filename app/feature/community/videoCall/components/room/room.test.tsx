/*
 * Tests the room's logic without a real video service: who may mute whom, how the end of a call is
 * reported, and what happens to the camera in the background. `enter` builds a store and a
 * context, renders the provider with a mocked service and joins a room. The tests then call the
 * handlers that the provider has passed to the service, and check the context, the recorded
 * actions and the calls of `mockOperations`. Time is simulated, so durations are exact.
 */
import { act, render } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { combineReducers, createStore } from 'redux';
import { stateOf } from '@/common/testing/people';
import { crashLogger } from '@/core/errors/crashLogger';
import type { Action } from '@/core/store/action';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { cleanUpVideoRoom, setAppointmentID, setVideoRoomInfo } from '@/feature/community/videoCall/actions';
import { useVideoInBackground } from '@/feature/community/videoCall/components/room/useVideoInBackground';
import { VideoRoomProvider } from '@/feature/community/videoCall/components/room/VideoRoomProvider';
import { videoCallReducer } from '@/feature/community/videoCall/reducer';
import { DisconnectReason } from '@/feature/community/videoCall/types';
import { defaultTwilioSetting, VideoRoomContext } from '@/feature/community/videoCall/videoRoomContext';
import { appState } from '@/platform/appState/appState';
import { system } from '@/platform/system/system';
import type { VideoRoomServiceProps } from '@/platform/videoRoom/types';
import { createContextValue } from '@/ui/kit/contextValue/createContextValue';

/**
 * Holds the props of the latest render, so that a test can play the part of the service and call
 * its handlers.
 */
let mockService: VideoRoomServiceProps;
const mockOperations = {
  connect: jest.fn(),
  disconnect: jest.fn(),
  setLocalAudioEnabled: jest.fn(),
  setLocalVideoEnabled: jest.fn(),
};
// Jest moves this call above the imports. That is why the factory requires React itself and uses
// only outer variables whose names start with `mock`. The ref gets `mockOperations`, so whatever
// the provider asks of the service is recorded there.
jest.mock('@/platform/videoRoom/VideoRoomService', () => {
  const { useImperativeHandle } = require('react');
  return {
    VideoRoomService: (props: VideoRoomServiceProps) => {
      mockService = props;
      useImperativeHandle(props.ref, () => mockOperations);
      return null;
    },
  };
});

const TRAINER = 5;
const OWN = 11;
const OTHER_CLIENT = 12;

const Background = () => {
  useVideoInBackground();
  return null;
};

/**
 * Starts a call for appointment 7 and returns once the room is connected. The appointment must be
 * selected before that, because the provider copies its ID when the room connects.
 */
const enter = (who: 'fullClient' | 'trainer' = 'fullClient') => {
  const state = stateOf(who);
  const appointment = {
    id: 7,
    organizer: { userID: TRAINER },
    attendents: [{ userID: OWN }, { userID: OTHER_CLIENT }],
  };
  const seen: Action[] = [];
  // `combineReducers` needs a reducer for each part of the prepared state. These return their part
  // unchanged, with `null` as the default because a reducer must not return `undefined`.
  const others = Object.fromEntries(Object.keys(state).map((key) => [key, (slice = null) => slice]));
  const store = createStore(
    combineReducers({
      ...others,
      appointments: (slice = null) => slice,
      videoCall: videoCallReducer,
      // Changes nothing and only records the actions, so that `events` can search them later.
      log: (slice = null, action: Action) => {
        seen.push(action);
        return slice;
      },
    }),
    { ...state, videoCall: undefined, appointments: { appointmentsReducer: { data: { 7: appointment } } } } as any,
  );
  store.dispatch(setAppointmentID(7));
  store.dispatch(setVideoRoomInfo('key', 'one'));
  const context = createContextValue(defaultTwilioSetting);
  const view = render(
    <Provider store={store}>
      <VideoRoomContext value={context}>
        <VideoRoomProvider onContextChange={(change) => context.setValue((latest) => ({ ...latest, ...change }))} />
        <Background />
      </VideoRoomContext>
    </Provider>,
  );
  // The user's own entry is included on purpose, since the provider must leave it out of the
  // remote participants.
  const participants = [TRAINER, OWN].map((id) => ({ sid: `P${id}`, identity: String(id) }));
  act(() => mockService.onRoomDidConnect({ roomName: 'one', roomSid: 'R1', participants }));
  return {
    ...view,
    store,
    context,
    events: (name: string) =>
      seen.flatMap((action) =>
        qlUsageThrowEvent.match(action) && action.payload.eventAction === name ? [action.payload.extraParams] : [],
      ),
    hear: (message: string, from: number) =>
      act(() =>
        mockService.onDataTrackMessageReceived({
          message,
          trackSid: 'D1',
          participant: { sid: `P${from}`, identity: String(from) },
        }),
      ),
  };
};

// The simulated clock also controls `Date`. So the time of joining is fixed, and it moves only
// when a test advances the timers.
beforeEach(() => jest.useFakeTimers({ now: new Date('2024-06-05T14:00:00Z') }));
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
  // The tests share `mockOperations`, so its counts must start at zero for each of them.
  jest.clearAllMocks();
});

// In the third case, user 6 isn't among the attendees and so doesn't count as a client. Only the
// rule that a trainer ignores the message keeps the sound on. The text `null` is valid JSON
// without a type and is ignored silently, while `muteAll` without quotes can't be parsed, so it is
// the one case with a recorded error.
test.each([
  ['a trainer can mute clients', 'fullClient', TRAINER, '{"type":"muteAll"}', false],
  ['a client can’t mute another client', 'fullClient', OTHER_CLIENT, '{"type":"muteAll"}', true],
  ['nobody can mute a trainer', 'trainer', 6, '{"type":"muteAll"}', true],
  ['other messages are ignored', 'fullClient', TRAINER, 'null', true],
  ['an unreadable message is ignored', 'fullClient', TRAINER, 'muteAll', true],
] as const)('muting participants: %s', (_rule, who, from, message, isOn) => {
  const record = jest.spyOn(crashLogger, 'recordError').mockImplementation(() => undefined);
  const call = enter(who);
  call.hear(message, from);
  expect(call.context.getValue().enableLocalAudio).toBe(isOn);
  expect(mockOperations.setLocalAudioEnabled).toHaveBeenCalledTimes(isOn ? 0 : 1);
  expect(record).toHaveBeenCalledTimes(message === 'muteAll' ? 1 : 0);
});

// Three things could end this call: the user's side leaves, the service disconnects, and the
// screen unmounts. The event must still appear once. It must contain appointment 7 although the
// store is cleaned up first, and 90 seconds must give 1.5 minutes.
test('a call whose time is up is reported once, with its details', () => {
  const call = enter();
  expect(Object.keys(call.context.getValue().remoteParticipants)).toEqual(['P5']);
  jest.advanceTimersByTime(90_000);
  act(() => {
    call.store.dispatch(cleanUpVideoRoom());
    call.context.getValue().disconnectFromRoom(DisconnectReason.SessionEnded);
  });
  // The mocked `disconnect` triggers nothing, so the test sends the service's answer itself. It
  // contains no failure, so the reason given above must survive.
  act(() => mockService.onRoomDidDisconnect({}));
  call.unmount();
  expect(call.events('Video call end')).toEqual([{ roomName: 'one', roomSid: 'R1', appointmentID: 7, minutes: 1.5 }]);
  expect(call.context.getValue().disconnectReason).toBe(DisconnectReason.SessionEnded);
});

test('on Android, the camera turns on again when the user returns, but only if it was on before', () => {
  // Must come before `enter`, because the hook checks the platform and starts to listen when it
  // mounts.
  jest.replaceProperty(system, 'isAndroid', true);
  let change: (state: string) => void = () => undefined;
  jest.spyOn(appState, 'listen').mockImplementation((callback) => {
    change = callback;
    return () => undefined;
  });
  const { context } = enter();
  const isOn = () => context.getValue().enableLocalVideo;
  const go = (state: string, milliseconds = 0) =>
    act(() => {
      change(state);
      jest.advanceTimersByTime(milliseconds);
    });
  go('background');
  expect(isOn()).toBe(false);
  // The user returns for a moment and leaves again.
  go('active', 500);
  // Only 500 of the 1000 milliseconds have passed, so this cancels the pending return. The camera
  // is off at this moment, but the hook must still remember that it was on before the first
  // departure. Waiting 5000 milliseconds shows that the old timer doesn't fire.
  go('inactive', 5000);
  expect(isOn()).toBe(false);
  go('active', 1000);
  expect(isOn()).toBe(true);

  // Now the user has turned the camera off, so `wasOn` becomes false at the next departure and
  // even a long wait after the return changes nothing.
  act(() => context.getValue().onSetLocalVideo(false));
  go('background');
  go('active', 5000);
  expect(isOn()).toBe(false);
});
