import { EMPTY, filter, map, type Observable, of, take } from 'rxjs';
import type { Action } from '@/core/store/action';
import { type ActionStream, ofType } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { setFileInfo } from '@/core/uploads/actions/uploadQueueActions';
import { getItemsByType } from '@/core/uploads/uploadQueueHelpers';
import { updateMessageData, updateMessageId } from '@/feature/community/messenger/actions/messageStore';
import { editMessage } from '@/feature/community/messenger/actions/sending';
import { findHeir } from '@/feature/community/messenger/components/photos/groupMessages';
import { infoOf, MESSENGER_UPLOAD } from '@/feature/community/messenger/epics/media/types';
import type { MessageId } from '@/feature/community/messenger/types';

type Removed = {
  messageId: MessageId;
  threadId?: number;
  /** The text of the removed photo, which the user wrote for all photos of the batch. */
  text?: string;
  /** The id that all photos of the batch have in common. */
  uploadIdentifier?: string;
};

/** Gives the text of a photo that is being removed to another photo of its batch. Call it while the store still has both. */
export const passOnText = (
  { messageId, threadId, text, uploadIdentifier }: Removed,
  state: RootState,
  actions: ActionStream,
): Observable<Action> => {
  if (!text) return EMPTY;
  const heir = findHeir(state, messageId);
  if (heir !== undefined && threadId !== undefined) return of(editMessage(threadId, heir, text));

  const { uploader } = state;
  const unsent = getItemsByType(uploader, MESSENGER_UPLOAD).filter((item) => {
    const { localMessageId, metaData } = infoOf(item);
    return uploadIdentifier && localMessageId !== messageId && metaData?.details.uploadIdentifier === uploadIdentifier;
  });
  const waiting = unsent.find(({ id }) => id !== uploader.inProgressItem.id);
  if (waiting) {
    const { localMessageId } = infoOf(waiting);
    return of(
      setFileInfo({ id: waiting.id, fileInfo: { notes: text } }),
      updateMessageData(localMessageId, { body: text }),
    );
  }
  if (!unsent.length || threadId === undefined) return EMPTY;
  // The photo that gets the text is already being sent without it. So edit the photo's message as soon as the server has it.
  const { localMessageId } = infoOf(unsent[0]);
  return actions.pipe(
    ofType(updateMessageId),
    filter(({ payload }) => payload.localMessageId === localMessageId),
    take(1),
    map(({ payload }) => editMessage(threadId, payload.newMessageId, text)),
  );
};
