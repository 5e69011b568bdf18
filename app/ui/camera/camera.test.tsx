/*
 * Tests permissions, error messages, the time limit of recordings, the hold on restarts, cropping,
 * and the choice of a profile picture. The modules that reach the device are mocked, and the app's
 * own logic runs between them. The mocks are shared by the whole file: `allow` fills one
 * `permissions` object, and several tests spy on the same `alert.show`, so tests that count its
 * calls clear it first.
 */
import { act, fireEvent, render, renderHook, screen } from '@testing-library/react-native';
import { createRef, type RefObject } from 'react';
import { Text } from 'react-native';
import * as redux from 'react-redux';
import { devicePermissions } from '@/core/permissions/devicePermissions';
import { alert } from '@/platform/alert/alert';
import { cropToSquare } from '@/platform/camera/cropToSquare';
import type { CameraHandle } from '@/platform/camera/types';
import { permissions } from '@/platform/permissions/permissions';
import type { PermissionStatus } from '@/platform/permissions/types';
import { launchImageLibrary } from '@/platform/photoLibrary/photoLibrary';
import { type PickResult, STATUS } from '@/platform/photoLibrary/types';
import { isRestartHeld } from '@/platform/restart/holdRestart';
import { CameraView, type CameraViewHandle } from '@/ui/camera/CameraView';
import { coverSize, limitPlacing, squareInFrame } from '@/ui/camera/cropArea';
import { openImageCropper, ProfileImageButtonWrapper } from '@/ui/camera/ProfileImageButtonWrapper';
import { requestCameraVideoPermissions } from '@/ui/camera/requestCameraPermission';
import { runtimeErrorHandler } from '@/ui/camera/runtimeErrorHandler';
import { useMaxVideoDuration } from '@/ui/camera/useMaxVideoDuration';
import { renderIn } from '@/ui/kit/testing/renderIn';
import { ActionSheetContext } from '@/ui/sheets/action/ActionSheetProvider';

jest.mock('@/platform/permissions/permissions', () => ({ permissions: {}, openSettings: jest.fn() }));
// The mocked camera fills the ref while it renders, so `takePhoto` works right after `render`. It
// reads `photo` only when a photo is taken, not when the mock is set up.
jest.mock('@/platform/camera/Camera', () => ({
  Camera: ({ ref }: { ref: RefObject<Partial<CameraHandle>> }) => {
    ref.current = { takePhoto: async () => photo };
    return null;
  },
}));
jest.mock('@/platform/camera/cropToSquare', () => ({ cropToSquare: jest.fn() }));
jest.mock('@/platform/photoLibrary/photoLibrary', () => ({ launchImageLibrary: jest.fn() }));

const photo = { path: '/a.jpg', uri: 'file:///a.jpg', width: 400, height: 300, size: 9 };
/**
 * One mock answers both `check` and `request`, so the returned function counts calls of either
 * kind.
 */
const allow = (name: 'camera' | 'microphone', status: PermissionStatus) => {
  const ask = jest.fn(async () => status);
  permissions[name] = { check: ask, request: ask };
  return ask;
};

test('a video asks for the camera first, and for the microphone only if the camera is allowed', async () => {
  const callback = jest.fn();
  const ask = allow('microphone', 'granted');
  allow('camera', 'denied');
  await requestCameraVideoPermissions(callback);
  expect(ask).not.toHaveBeenCalled();
  allow('camera', 'granted');
  await requestCameraVideoPermissions(callback);
  await act(async () => {});
  const granted = { cameraPermissionStatus: 'granted', microphonePermissionStatus: 'granted' };
  // Two requests lead to one call, because the denied camera must not reach the callback.
  expect(callback.mock.calls).toEqual([[granted]]);
});

test('a missing permission leads to the settings, and any other error shows a message', () => {
  const openSettings = jest.spyOn(devicePermissions, 'openSettings').mockReturnValue();
  const show = jest.spyOn(alert, 'show').mockReturnValue();
  const message = () => show.mock.lastCall?.[0].message;
  runtimeErrorHandler({ code: 'permission/microphone-permission-denied' });
  expect(message()).toMatch(/microphone/);
  runtimeErrorHandler({ code: 'permission/camera-permission-denied' });
  expect(message()).toMatch(/camera/);
  // `ImageCropper` calls the handler without an error when cropping fails, so `undefined` must
  // give the general message too.
  for (const unknown of [{ code: 'session/unknown' }, undefined]) {
    // Without this, the message of the previous round could pass for the new one.
    show.mockClear();
    runtimeErrorHandler(unknown);
    expect(message()).toBe('Camera runtime error occurred');
  }
  openSettings.mockRestore();
});

test('a recording has one time limit, which ends with the component', () => {
  jest.useFakeTimers();
  const { result, unmount } = renderHook(useMaxVideoDuration);
  const stops = [jest.fn(), jest.fn(), jest.fn()];
  // Finishing before any start must be harmless: `CameraView` does so in its `finally` when a
  // recording fails before it begins.
  result.current.maxDurationFinish();
  result.current.maxDurationStart(1, stops[0]);
  // The second start replaces the first, so after two seconds only the second stop has been
  // called. The third is still pending at `unmount`, which must cancel it. That gives 0, 1 and 0
  // calls.
  result.current.maxDurationStart(2, stops[1]);
  jest.advanceTimersByTime(2000);
  result.current.maxDurationStart(1, stops[2]);
  unmount();
  jest.advanceTimersByTime(2000);
  expect(stops.map((stop) => stop.mock.calls.length)).toEqual([0, 1, 0]);
  jest.useRealTimers();
});

test("the app can't restart while the camera is open for videos", () => {
  // `photo` is left out on purpose, since only a camera for videos alone holds restarts.
  render(<CameraView type="back" video />);
  expect(isRestartHeld()).toBe(true);
  screen.unmount();
  expect(isRestartHeld()).toBe(false);
});

test("a photo that can't be cropped shows an error", async () => {
  const show = jest.spyOn(alert, 'show').mockReturnValue();
  show.mockClear();
  // With an aspect ratio of 1 `takePhoto` also crops, so this rejection ends in its `catch`. The
  // promise still resolves, with an error status.
  jest.mocked(cropToSquare).mockRejectedValueOnce(new Error('no room'));
  const camera = createRef<CameraViewHandle>();
  render(<CameraView photo photoAspectRatio={1} ref={camera} type="back" />);
  expect(await camera.current?.takePhoto({ flash: 'off' })).toMatchObject({ status: 'error' });
  expect(show).toHaveBeenCalledTimes(1);
});

test('the part in the frame is cropped, and the image always fills the frame', () => {
  const frame = 300;
  const cover = coverSize(photo, frame);
  // The photo of 400 by 300 already covers a frame of 300, so its size stays the same.
  expect(cover).toEqual({ width: 400, height: 300 });
  // The picture is 100 wider than the frame, so 50 are cut off on each side.
  expect(squareInFrame(photo, frame, { x: 0, y: 0, scale: 1 })).toEqual({ x: 50, y: 0, side: 300 });
  // At scale 2 the frame shows 300 / 2 = 150 pixels of the photo. A drag far to the right and down
  // stops at the photo's top left corner.
  const corner = limitPlacing({ x: 999, y: 999, scale: 2 }, cover, frame);
  expect(squareInFrame(photo, frame, corner)).toEqual({ x: 0, y: 0, side: 150 });
  // The opposite drag stops at the bottom right corner: 400 - 150 = 250 and 300 - 150 = 150.
  const other = limitPlacing({ x: -999, y: -999, scale: 2 }, cover, frame);
  expect(squareInFrame(photo, frame, other)).toEqual({ x: 250, y: 150, side: 150 });
});

test('a new profile picture can be selected, and an error is shown if that fails', async () => {
  const show = jest.spyOn(alert, 'show').mockReturnValue();
  show.mockClear();
  const dispatch = jest.fn();
  jest.spyOn(redux, 'useDispatch').mockReturnValue(dispatch);
  const showActionSheetWithOptions = jest.fn();
  renderIn(
    <ActionSheetContext value={{ showActionSheetWithOptions }}>
      <ProfileImageButtonWrapper id={7}>
        <Text>photo</Text>
      </ProfileImageButtonWrapper>
    </ActionSheetContext>,
  );
  fireEvent.press(screen.getByText('photo'));
  const [{ cancelButtonIndex }, choose] = showActionSheetWithOptions.mock.calls[0];
  // "Cancel" is the third option, so its index is 2.
  expect(cancelButtonIndex).toBe(2);
  const pick = (result: PickResult) => {
    jest.mocked(launchImageLibrary).mockResolvedValueOnce(result);
    // Index 1 is the photo library, the second option of the sheet. The result must be queued
    // before this choice, because choosing launches the library.
    return act(async () => choose(1));
  };
  await pick({ status: STATUS.CANCELLED });
  expect(show).not.toHaveBeenCalled();
  await pick({ status: STATUS.ERROR, message: 'No reception' });
  expect(show.mock.lastCall?.[0].message).toBe('No reception');
  // This covers both earlier picks: neither a cancelled nor a failed one may open the cropper.
  expect(dispatch).not.toHaveBeenCalled();
  await pick({ status: STATUS.SUCCESS, data: photo });
  expect(dispatch).toHaveBeenCalledWith(openImageCropper(7, photo.uri));
});
