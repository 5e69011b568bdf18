/*
 * Checks how the upload queue and the current upload together determine the progress of a
 * message's file.
 */
import type { RootState } from '@/core/store/state';
import { getUploadProgress } from '@/feature/community/messenger/selectors/messages';

// Item 1 is uploading at 40, item 2 waits and gives 0, item 3 has failed and gives undefined, as
// does 9, which isn't queued.
test('a waiting upload shows a progress of 0', () => {
  const item = (id: number, more = {}) => ({ id, type: '', fileInfo: { localMessageId: `photo${id}` }, ...more });
  const queue = [item(1), item(2), item(3, { failed: true })];
  const state = { uploader: { queue, inProgressItem: item(1, { progress: 40 }) } } as unknown as RootState;
  const shown = ['photo1', 'photo2', 'photo3', 9].map((id) => getUploadProgress(id)(state));
  expect(shown).toEqual([40, 0, undefined, undefined]);
});
