/** @jest-environment jsdom */
import type { Link } from './link';
import { createVideoRoom } from './videoRoom.web';

/**
 * Creates a mock when an event is first read and returns the same one afterwards. All rooms in
 * these tests share the mocks, so their calls add up.
 */
const events = new Proxy({} as any, { get: (all, name) => (all[name] ??= jest.fn()) });
const room = { accessToken: 'key', roomName: 'one' };
/**
 * Gives chains of resolved promises time to finish before the test checks the results.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve, 5));

/** A device on which the camera and the microphone open only when the test calls `give`. */
const useDevice = () => {
  const tracks: { stop: jest.Mock; enabled: boolean }[] = [];
  const waiting: (() => void)[] = [];
  const getUserMedia = () =>
    new Promise((resolve) =>
      waiting.push(() => {
        const track = { stop: jest.fn(), enabled: true };
        tracks.push(track);
        resolve({ getTracks: () => [track] });
      }),
    );
  Object.defineProperty(navigator, 'mediaDevices', { configurable: true, value: { getUserMedia } });
  return {
    tracks,
    give: () => {
      // Empties the list first, so a request made in response to an opened track waits for the
      // next `give`.
      for (const open of waiting.splice(0)) open();
    },
  };
};

test('leaving early turns the camera off and leaves the room', async () => {
  const device = useDevice();
  const link = { ...room, roomSid: 'R1', participants: [], setEnabled: jest.fn(), leave: jest.fn() } as unknown as Link;
  let letIn: (link: Link) => void = () => undefined;
  const join = () => new Promise<Link>((resolve) => (letIn = resolve));

  const first = createVideoRoom(
    () => events,
    async () => join,
  );
  first.startPreview();
  // The camera has been requested but not opened yet. When it opens, it must be stopped at once
  // and not be announced as ready.
  first.close();
  device.give();
  await settle();
  expect(device.tracks.map(({ stop }) => stop.mock.calls.length)).toEqual([1]);
  expect(events.onCameraReady).not.toHaveBeenCalled();

  const second = createVideoRoom(
    () => events,
    async () => join,
  );
  // Switched off before there is a microphone track, so the setting has to be remembered until one
  // opens.
  second.setLocalAudioEnabled(false);
  second.connect(room);
  device.give();
  await settle();
  // Skips the track of the first room. What remains is the camera, which is on, and the
  // microphone, which is off.
  expect(device.tracks.slice(1).map(({ enabled }) => enabled)).toEqual([true, false]);
  second.disconnect();
  // Joining succeeds only after `disconnect`. The room has no link to leave at that point, so
  // `connect` itself has to leave when the link arrives late.
  letIn(link);
  await settle();
  expect(link.leave).toHaveBeenCalledTimes(1);
  expect(device.tracks.every(({ stop }) => stop.mock.calls.length === 1)).toBe(true);
  expect(events.onRoomDidConnect).not.toHaveBeenCalled();
  expect(events.onRoomDidDisconnect).toHaveBeenCalledTimes(1);
});

test("a camera that is being switched doesn't open after the call has closed", async () => {
  const device = useDevice();
  const call = createVideoRoom(() => events);
  call.startPreview();
  call.flipCamera();
  call.close();
  device.give();
  await settle();
  // Would open a camera that was requested only after the first one had opened. The result must
  // still be a single track, stopped once.
  device.give();
  await settle();
  expect(device.tracks.map(({ stop }) => stop.mock.calls.length)).toEqual([1]);
});
