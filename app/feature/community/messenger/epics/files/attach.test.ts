import { showInfo } from '@/core/requests/actions';
import { attachFile } from '@/feature/community/messenger/actions/sidePanel';
import { attachFileEpic } from '@/feature/community/messenger/epics/files/attach';
import { startMessenger } from '@/feature/community/messenger/testing/startMessenger';
import { pickDocument } from '@/platform/documentPicker/documentPicker';

jest.mock('@/platform/documentPicker/documentPicker', () => ({ pickDocument: jest.fn() }));

test("shows an error if the selected document isn't on the phone and can't be loaded", async () => {
  const { send, seen } = startMessenger({ epic: attachFileEpic, answer: () => ({}) });
  jest.mocked(pickDocument).mockRejectedValueOnce(new Error('Not on this phone'));
  await send(attachFile(7));
  expect(seen.filter(showInfo.match).map(({ payload }) => payload.message)).toEqual(['Unable to read the file']);
});
