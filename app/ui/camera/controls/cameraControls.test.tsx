import { NavigationContext } from '@react-navigation/native';
import { act, fireEvent, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { BackHandler } from 'react-native';
import { alert } from '@/platform/alert/alert';
import type { CameraProps, LocalFile, Photo } from '@/platform/camera/types';
import { CameraControlsWithHooks } from '@/ui/camera/controls/CameraControlsWithHooks';
import { renderIn } from '@/ui/kit/testing/renderIn';
import { clearScreen } from '@/ui/screen/windows';

jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);
jest.mock('@/platform/permissions/permissions', () => ({ permissions: {}, openSettings: jest.fn() }));
jest.mock('@/platform/keepAwake/keepAwake', () => ({ keepAwake: () => () => undefined }));
const mockCamera = { takePhoto: jest.fn(), record: jest.fn(), stopRecording: jest.fn() };
let mockProps: CameraProps;
jest.mock('@/platform/camera/Camera', () => ({
  Camera: ({ ref, ...props }: CameraProps) => {
    const { useImperativeHandle } = jest.requireActual('react');
    useImperativeHandle(ref, () => mockCamera);
    mockProps = props as CameraProps;
    return null;
  },
}));

const SHUTTER = 'test:id/camera_shutter';
const video = { path: '/a.mp4', uri: 'file:///a.mp4' };
const photo = { path: '/a.jpg', uri: 'file:///a.jpg', width: 4, height: 3, size: 9 };
const onFinish = jest.fn();
const onCancel = jest.fn();

const open = (props: Partial<ComponentProps<typeof CameraControlsWithHooks>> = {}) =>
  renderIn(<CameraControlsWithHooks onCancel={onCancel} onFinish={onFinish} {...props} />);
const press = (id: string) => fireEvent.press(screen.getByTestId(id));

/** Makes the mocked camera record until `stopRecording` is called. */
const record = () => {
  let end: (file: LocalFile) => void;
  mockCamera.record.mockImplementation((onStart) => {
    onStart();
    return new Promise((resolve) => {
      end = resolve;
    });
  });
  mockCamera.stopRecording.mockImplementation(() => end(video));
};

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});

test.each([
  [undefined, 30],
  [3, 3],
])('a recording with the limit %s stops by itself after %s seconds', async (maxDuration, seconds) => {
  record();
  open({ maxDuration });
  press(SHUTTER);
  await act(async () => jest.advanceTimersByTime(seconds * 1000 - 100));
  expect(mockCamera.stopRecording).not.toHaveBeenCalled();
  await act(async () => jest.advanceTimersByTime(100));
  fireEvent.press(screen.getByText('Use Video'));
  expect(onFinish).toHaveBeenCalledWith({ ...video, mediaType: 'video', duration: seconds });
});

test('without a limit a recording continues until it is stopped, and can be taken again', async () => {
  record();
  open({ maxDuration: null });
  press(SHUTTER);
  await act(async () => jest.advanceTimersByTime(600_000));
  expect(mockCamera.stopRecording).not.toHaveBeenCalled();
  await act(async () => press('test:id/camera_stop'));
  fireEvent.press(screen.getByText('Retake'));
  screen.getByTestId(SHUTTER);
  expect(onFinish).not.toHaveBeenCalled();
});

test('a notification opens its screen only after the user has agreed to discard the video that is playing', async () => {
  const ask = jest.spyOn(alert, 'show').mockReturnValue();
  record();
  open();
  press(SHUTTER);
  await act(async () => press('test:id/camera_stop'));
  press('test:id/camera_play_video');
  const goOn = jest.fn();
  await act(async () => clearScreen(goOn));
  expect([onCancel.mock.calls.length, goOn.mock.calls.length]).toEqual([0, 0]);
  await act(async () => ask.mock.lastCall?.[0].buttons?.find(({ style }) => style !== 'cancel')?.onPress?.());
  expect([onCancel.mock.calls.length, goOn.mock.calls.length]).toEqual([1, 1]);
});

test('in a screen, a notification interrupts a recording only after a question, but leaves a finished video there', async () => {
  const ask = jest.spyOn(alert, 'show').mockReturnValue();
  ask.mockClear();
  record();
  const navigation = {
    isFocused: () => true,
    addListener: () => () => undefined,
    getParent: jest.fn(),
    setOptions: jest.fn(),
  };
  renderIn(
    <NavigationContext value={navigation as any}>
      <CameraControlsWithHooks onCancel={onCancel} onFinish={onFinish} />
    </NavigationContext>,
  );
  press(SHUTTER);
  const goOn = jest.fn();
  act(() => clearScreen(goOn));
  expect([ask.mock.calls.length, goOn.mock.calls.length]).toEqual([1, 0]);
  await act(async () => press('test:id/camera_stop'));
  act(() => clearScreen(goOn));
  expect([ask.mock.calls.length, goOn.mock.calls.length]).toEqual([1, 1]);
  expect(onCancel).not.toHaveBeenCalled();
});

test('the back button asks before it discards a video', async () => {
  const ask = jest.spyOn(alert, 'show').mockReturnValue();
  const listen = jest.spyOn(BackHandler, 'addEventListener');
  const goBack = () => act(() => void listen.mock.lastCall?.[1]({ type: 'hardwareBackPress', timeStamp: 0 }));
  record();
  open();
  press(SHUTTER);
  await act(async () => press('test:id/camera_stop'));
  ask.mockClear();
  goBack();
  expect([ask.mock.calls.length, onCancel.mock.calls.length]).toEqual([1, 0]);
  fireEvent.press(screen.getByText('Retake'));
  goBack();
  expect([ask.mock.calls.length, onCancel.mock.calls.length]).toEqual([1, 1]);
});

test('a recording that fails returns to the camera', async () => {
  jest.spyOn(alert, 'show').mockReturnValue();
  mockCamera.record.mockRejectedValue({ code: 'unknown', message: 'busy' });
  open();
  await act(async () => press(SHUTTER));
  screen.getByTestId(SHUTTER);
  expect(alert.show).toHaveBeenCalledTimes(1);
});

test('a photo is returned once, and not after the user has left', async () => {
  const taken: ((photo: Photo) => void)[] = [];
  mockCamera.takePhoto.mockImplementation(() => new Promise((resolve) => taken.push(resolve)));
  open({ mediaType: 'photo' });
  press(SHUTTER);
  press(SHUTTER);
  await act(async () => taken[0](photo));
  expect([taken.length, onFinish.mock.calls]).toEqual([1, [[{ ...photo, mediaType: 'photo' }]]]);
  press(SHUTTER);
  screen.unmount();
  await act(async () => taken[1](photo));
  expect(onFinish).toHaveBeenCalledTimes(1);
});

test('the flash can be set for photos if the camera has one', async () => {
  mockCamera.takePhoto.mockResolvedValue(photo);
  open({ allowSwitchMediaType: true, mediaType: 'photo' });
  const flash = () => screen.queryByTestId('test:id/camera_flash');
  expect(flash()).toBeNull();
  act(() => mockProps.onReady?.({ hasFlash: true }));
  fireEvent.press(flash()!);
  fireEvent.press(screen.getByText('On'));
  await act(async () => press(SHUTTER));
  expect(mockCamera.takePhoto).toHaveBeenCalledWith('on');
  fireEvent.press(screen.getByText('Video'));
  expect([flash(), mockProps.mode]).toEqual([null, 'video']);
});
