/*
 * Checks how changes to the queue affect the separate copy of the current upload. Each case of the
 * table starts from the same state, with item 1 in progress and item 2 waiting, and compares the
 * whole resulting state.
 */
import * as actions from '@/core/uploads/actions/uploadQueueActions';
import { uploaderReducer } from '@/core/uploads/reducer';
import type { UploadQueueItem } from '@/core/uploads/types';

const item = (id: number, more = {}): UploadQueueItem => ({ id, type: 'photo', fileInfo: {}, ...more });
const sending = { queue: [item(1), item(2)], inProgressItem: item(1, { progress: 30 }) };
/**
 * An undefined state makes the reducer begin with its initial one, so this is the state without
 * uploads.
 */
const idle = uploaderReducer(undefined, actions.setInProgress());

// An item's own failure leaves it in progress, while its removal, its completion and a failure of
// all items clear the copy.
test.each([
  ['another item is removed', actions.removeFromQueue({ id: 2 }), [item(1)], sending.inProgressItem],
  ['the item itself is removed', actions.removeFromQueue({ id: 1 }), [item(2)], idle.inProgressItem],
  [
    'it fails, and keeps its place',
    actions.setUploadFailed({ id: 1 }),
    [item(1, { failed: true }), item(2)],
    item(1, { progress: 30, failed: true }),
  ],
  ['it is done', actions.setUploadDone(), [item(1, { done: true }), item(2)], idle.inProgressItem],
  [
    'all fail',
    actions.setUploadFailedAll(),
    [item(1, { failed: true }), item(2, { failed: true })],
    idle.inProgressItem,
  ],
])('during an upload, %s', (_, action, queue, inProgressItem) => {
  expect(uploaderReducer(sending, action)).toEqual({ queue, inProgressItem });
});

test('a retry resets the failure of the waiting upload only', () => {
  const failed = { queue: [item(1, { failed: true })], inProgressItem: item(1, { failed: true }) };
  const retried = uploaderReducer(failed, actions.retryUpload({ id: 1 }));
  expect(retried.queue[0].failed).toBe(false);
  // The copy keeps its flag, because a retry changes the queue alone.
  expect(retried.inProgressItem.failed).toBe(true);
});
