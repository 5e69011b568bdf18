/*
 * Tests how `VideoRoomService` drives the Twilio library, whose component is replaced by one that
 * puts `mockLibrary` into the ref and keeps the handlers it was given. A test calls operations on
 * the room's ref, fires the library's events by hand, and checks which library calls and callbacks
 * follow. All tests share `mockLibrary`, so each starts with `open`, which clears the recorded
 * calls.
 */
import { render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { keptRunning } from '@/platform/keptRunning/keptRunning';
import { system } from '@/platform/system/system';
import type { VideoRoomOperations } from './types';
import { VideoRoomService } from './VideoRoomService';

const mockLibrary = {
  connect: jest.fn(),
  disconnect: jest.fn(),
  setLocalVideoEnabled: jest.fn(),
  setLocalAudioEnabled: jest.fn(),
  flipCamera: jest.fn(),
  events: {} as any,
};
jest.mock('@twilio/video-react-native-sdk', () => ({
  TwilioVideo: ({ ref, ...events }: any) => {
    ref.current = mockLibrary;
    // Replaced at each render, so tests fire the handlers of the latest one.
    mockLibrary.events = events;
    return null;
  },
}));

/**
 * Sets both flags, so that exactly one of them is true.
 */
const passAs = (os: 'ios' | 'android') => {
  jest.replaceProperty(system, 'isIOS', os === 'ios');
  jest.replaceProperty(system, 'isAndroid', os === 'android');
};
const open = () => {
  // Clears calls but keeps return values, so a spy that was set up before `open` still works.
  jest.clearAllMocks();
  const onEvent = jest.fn();
  const room = createRef<VideoRoomOperations>();
  // One mock serves all three callbacks, so its calls also show their order.
  const events = { onRoomDidDisconnect: onEvent, onRoomDidFailToConnect: onEvent, onCameraReady: onEvent };
  render(<VideoRoomService {...(events as any)} ref={room} />);
  return { onEvent, room: room.current! };
};
const asked = () => mockLibrary.connect.mock.lastCall?.[0];

test("turns the camera off when a room is lost or can't be joined", () => {
  const { onEvent } = open();
  mockLibrary.events.onRoomDidDisconnect({ error: 'Signaling connection lost' });
  mockLibrary.events.onRoomDidFailToConnect({ code: 20104 });
  expect(mockLibrary.disconnect).toHaveBeenCalledTimes(2);
  expect(onEvent.mock.calls).toEqual([[{ failure: 'connectionError' }], [{ failure: 'invalidToken' }]]);
});

test('the preview on Android shows the front camera in a size that can be sent, and joins no room', () => {
  passAs('android');
  const { onEvent, room } = open();
  room.startPreview();
  expect(asked()).toMatchObject({ accessToken: '', cameraType: 'front', enableAudio: false });
  expect(asked().videoFormat).toMatchObject({ width: 1280, height: 720 });
  expect(mockLibrary.setLocalVideoEnabled).toHaveBeenLastCalledWith(true);
  // The library answers the preview's `connect` with this error. It must be swallowed, because a
  // disconnect here would end the preview.
  mockLibrary.events.onRoomDidFailToConnect({ error: 'Access token is required' });
  expect([onEvent.mock.calls, mockLibrary.disconnect.mock.calls]).toEqual([[], []]);
});

test('the camera is on again after the user returns from another app', () => {
  passAs('android');
  const { room } = open();
  // The camera counts as on from the start, so this turns it on although no operation was called
  // before.
  mockLibrary.events.onCameraInterruptionEnded();
  expect(mockLibrary.setLocalVideoEnabled).toHaveBeenLastCalledWith(true);
  room.setLocalVideoEnabled(false);
  mockLibrary.events.onCameraInterruptionEnded();
  expect(mockLibrary.setLocalVideoEnabled).toHaveBeenLastCalledWith(false);
});

test("an iPhone's camera shows the same side after it was off", () => {
  passAs('ios');
  const { room } = open();
  room.startPreview();
  expect(mockLibrary.connect).not.toHaveBeenCalled();
  // The service learns the side from this event, not from its own call to `flipCamera`.
  mockLibrary.events.onCameraSwitched({ isBackCamera: true });
  room.connect({ accessToken: 'token', roomName: 'room' });
  expect(asked().cameraType).toBe('back');
  // `connect` has already asked for the back camera, so this start needs no flip.
  mockLibrary.events.onCameraDidStart();
  expect(mockLibrary.flipCamera).not.toHaveBeenCalled();
  room.setLocalVideoEnabled(false);
  room.setLocalVideoEnabled(true);
  // Before the camera has started, the library would flip from the wrong camera.
  expect(mockLibrary.flipCamera).not.toHaveBeenCalled();
  // Turning the camera on has noted that an iPhone begins in front. As the back camera was chosen,
  // this start flips once.
  mockLibrary.events.onCameraDidStart();
  expect(mockLibrary.flipCamera).toHaveBeenCalledTimes(1);
});

test('keeps the app running from joining a room until the call ends for any reason', () => {
  const letGo = jest.fn();
  const begin = jest.spyOn(keptRunning, 'beginCall').mockReturnValue(letGo);
  const { room } = open();
  // Unmounting comes last, because the rounds before it need the component to join again.
  const ends = [
    () => room.disconnect(),
    () => mockLibrary.events.onRoomDidDisconnect({ error: 'Signaling connection lost' }),
    () => screen.unmount(),
  ];
  ends.forEach((end, index) => {
    room.connect({ accessToken: 'token', roomName: 'room' });
    end();
    // In the second round both counts must be 2. If an end didn't let go, the next `connect` would
    // keep the old hold and `beginCall` would fall behind too.
    expect([begin.mock.calls.length, letGo.mock.calls.length]).toEqual([index + 1, index + 1]);
  });
});
