import { render, screen } from '@testing-library/react-native';
import { audioSession } from '@/platform/audioSession/audioSession';
import { Camera } from './Camera';

jest.mock('expo-camera', () => ({ Camera: {}, CameraView: () => null }));

test('the music that filming stops goes on when the camera is closed, and photos stop none', () => {
  const giveBack = jest.fn();
  const claim = jest.spyOn(audioSession, 'claim').mockReturnValue(giveBack);
  render(<Camera facing="back" mode="photo" />);
  expect(claim).not.toHaveBeenCalled();
  screen.rerender(<Camera facing="back" mode="video" />);
  expect(claim.mock.calls).toEqual([['stop', 'recording']]);
  screen.unmount();
  expect(giveBack).toHaveBeenCalledTimes(1);
});
