import { act, fireEvent, screen } from '@testing-library/react-native';
import * as redux from 'react-redux';
import { closeScreen } from '@/common/navigation/actions';
import { addAttachmentFile } from '@/feature/people/attachments/actions';
import { AttachmentPhotoDialog } from '@/feature/people/attachments/screens/AttachmentPhotoDialog';
import { files } from '@/platform/files/files';
import { alertPrompt } from '@/ui/dialogs/alertPrompt';
import { renderIn } from '@/ui/kit/testing/renderIn';

jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);
jest.mock('@/ui/camera/controls/CameraControlsWithHooks', () => ({}));

test('a photo that gets its name while a message is in front closes its own screen, not the message', async () => {
  const dispatch = jest.fn();
  jest.spyOn(redux, 'useDispatch').mockReturnValue(dispatch);
  jest.spyOn(files, 'size').mockResolvedValue(9);
  const ask = jest.spyOn(alertPrompt, 'prompt').mockReturnValue();
  const route = { key: 'photo', params: { id: 11, uri: 'file:///knee.jpg' } };
  const workflowState = { byKey: {}, route: { byKey: {}, allKeys: [] } };
  renderIn(<AttachmentPhotoDialog {...({ route } as any)} />, { slices: { workflowState } });
  fireEvent.press(screen.getByText('Use'));
  dispatch.mockClear();
  await act(async () => ask.mock.lastCall?.[2]?.at(-1)?.onPress?.('Knee'));
  const sent = dispatch.mock.calls.map(([action]) => action);
  expect(sent).toEqual([expect.objectContaining({ type: addAttachmentFile.type }), closeScreen('photo')]);
});
