import { isImage } from '@/core/files/fileTypes';
import type { RootState } from '@/core/store/state';
import type { GroupMessagesEntry } from '@/feature/community/messenger/components/thread/contexts';
import { isLocalId } from '@/feature/community/messenger/messageIds';
import {
  getEditOrMainMessage,
  getMessageAttachment,
  getMessageById,
  getMessagesByThreadId,
  getRowId,
  getThreadIdByMessageId,
} from '@/feature/community/messenger/selectors/messages';
import type { MessageId } from '@/feature/community/messenger/types';

type Entries = Record<MessageId, GroupMessagesEntry>;

/** The number of photos in each row, by the number of all photos in the group. */
export const imageGroupRows: Record<number, number[]> = {
  1: [1],
  2: [2],
  3: [3],
  4: [2, 2],
  5: [3, 2],
  6: [3, 3],
  7: [4, 3],
  8: [4, 4],
  9: [3, 3, 3],
};
export const MOST_PHOTOS = 9;

/** Returns a key that all photos from the same sender and upload have in common. */
const getBatch = (state: RootState, id: MessageId) => {
  const { contentType, metaData } = getMessageAttachment(id)(state) ?? {};
  const identifier = metaData?.detailInfo?.uploadIdentifier;
  return isImage(contentType) && identifier ? `${getMessageById(id)(state)?.sender} ${identifier}` : undefined;
};

/**
 * Finds a photo that takes over the text of its group when the photo with this text is deleted. Returns a neighbour that has
 * been uploaded and has no text.
 */
export const findHeir = (state: RootState, id: MessageId) => {
  const batch = getBatch(state, id);
  const ids = getMessagesByThreadId(getThreadIdByMessageId(id)(state) ?? 0)(state) ?? [];
  const place = ids.indexOf(id);
  const neighbours = batch === undefined ? [] : [ids[place + 1], ids[place - 1]];
  const isFree = (one: MessageId) => !isLocalId(one) && !getMessageById(one)(state)?.body;
  return neighbours.find((one) => one !== undefined && isFree(one) && getBatch(state, one) === batch);
};

/** Returns the photo that contains the text of its group. This photo was sent first, but may have arrived after the others. */
export const findTextHolder = (ids: readonly MessageId[], first: MessageId) => (state: RootState) =>
  ids.find((id) => !isLocalId(id) && getEditOrMainMessage(id)(state)?.body) ?? first;

/**
 * Returns how the messages of a thread are displayed. Neighbouring photos that were sent together form a group in the row of
 * the oldest one.
 */
export const groupMessages = (state: RootState, newestFirst: readonly MessageId[]): Entries => {
  const entries: Entries = {};
  let batch: string | undefined;
  let group: MessageId[] = [];
  for (const id of [...newestFirst].reverse()) {
    const next = getBatch(state, id);
    const row = getRowId(id)(state);
    if (next === undefined) entries[row] = { type: 'single', id, parentId: id };
    else if (next === batch && group.length < MOST_PHOTOS) {
      group.push(id);
      entries[row] = { type: 'hidden', id, parentId: group[0] };
    } else {
      group = [id];
      entries[row] = { type: 'group', ids: group, parentId: id };
    }
    batch = next;
  }
  return entries;
};

const isSame = (before: GroupMessagesEntry | undefined, after: GroupMessagesEntry) => {
  if (before?.type !== after.type || before.parentId !== after.parentId) return false;
  if (before.type !== 'group' || after.type !== 'group') return true;
  return before.ids.length === after.ids.length && before.ids.every((id, index) => id === after.ids[index]);
};

/** Keeps the old objects of unchanged rows, so that these rows don't render again. */
export const mergeGroups = (before: Entries, after: Entries): Entries =>
  Object.fromEntries(Object.entries(after).map(([id, entry]) => [id, isSame(before[id], entry) ? before[id] : entry]));
