import { act, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { audioSession } from '@/platform/audioSession/audioSession';
import { Camera } from './Camera';
import type { CameraHandle } from './types';

const photo = { uri: 'file:///photo.jpg' };
/** Simulates Android's camera, which never answers a request that came before it was ready. */
const mockCamera = { isThere: false, onReady: () => {} };
const mockTake = () => (mockCamera.isThere ? Promise.resolve(photo) : new Promise(() => {}));
jest.mock('expo-camera', () => ({
  Camera: {},
  CameraView: ({ ref, onCameraReady }: any) => {
    mockCamera.onReady = onCameraReady;
    jest.requireActual('react').useImperativeHandle(ref, () => ({ takePictureAsync: mockTake }));
    return null;
  },
}));
jest.mock('expo-image-manipulator', () => ({ ImageManipulator: { manipulate: (picture: object) => picture } }));
jest.mock('@/platform/permissions/permissions', () => ({ permissions: {} }));
jest.mock('./keepPhoto', () => ({ savePhoto: async (picture: object) => picture }));

test("filming stops other apps' music until the camera closes, and taking photos doesn't", () => {
  const giveBack = jest.fn();
  const claim = jest.spyOn(audioSession, 'claim').mockReturnValue(giveBack);
  render(<Camera facing="back" mode="photo" />);
  expect(claim).not.toHaveBeenCalled();
  screen.rerender(<Camera facing="back" mode="video" />);
  expect(claim.mock.calls).toEqual([['stop', 'recording']]);
  screen.unmount();
  expect(giveBack).toHaveBeenCalledTimes(1);
});

test('a photo requested before the camera is ready is taken later, or rejects if the camera closes', async () => {
  const open = () => {
    const camera = createRef<CameraHandle>();
    render(<Camera facing="back" mode="photo" ref={camera} />);
    return camera.current?.takePhoto('off');
  };
  const taken = open();
  await act(async () => {
    mockCamera.isThere = true;
    mockCamera.onReady();
  });
  expect(await taken).toBe(photo);

  const late = open();
  screen.unmount();
  await expect(late).rejects.toMatchObject({ message: 'The camera was closed' });
});
