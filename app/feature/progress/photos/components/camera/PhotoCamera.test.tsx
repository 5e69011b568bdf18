import { act, fireEvent, screen } from '@testing-library/react-native';
import { leaveForms$ } from '@/common/navigation/unsaved';
import { PhotoCamera } from '@/feature/progress/photos/components/camera/PhotoCamera';
import { alert } from '@/platform/alert/alert';
import type { CameraProps } from '@/platform/camera/types';
import { renderIn } from '@/ui/kit/testing/renderIn';

jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);
jest.mock('@/platform/permissions/permissions', () => ({ permissions: {}, openSettings: jest.fn() }));
jest.mock('@/platform/keepAwake/keepAwake', () => ({ keepAwake: () => () => undefined }));
jest.mock('@/platform/camera/Camera', () => ({
  Camera: ({ ref, onReady }: CameraProps) => {
    const { useEffect, useImperativeHandle } = jest.requireActual('react');
    useImperativeHandle(ref, () => ({ takePhoto: async () => ({ uri: 'file:///a.jpg' }) }));
    useEffect(() => onReady?.({ hasFlash: false }), []);
    return null;
  },
}));

test('a link asks before it discards the first photo', async () => {
  const ask = jest.spyOn(alert, 'show').mockReturnValue();
  renderIn(<PhotoCamera guide={1} isFirst onCancel={jest.fn()} onPick={jest.fn()} />, {
    slices: { cameraSettings: {} },
  });
  await act(async () => fireEvent.press(screen.getByLabelText('Take photo')));
  leaveForms$().subscribe();
  expect(ask).toHaveBeenCalledTimes(1);
});
