import { createContext } from 'react';
import type { AttachmentId, MessageId } from '@/feature/community/messenger/types';
import { createContextValue } from '@/ui/kit/contextValue/createContextValue';

/* What the parts of one thread's screen share outside the store. Each screen has values of its own: see `ThreadContexts`. */

const contextOf = <Value extends object>(initialValue: Value) => ({
  initialValue,
  context: createContext(createContextValue(initialValue)),
});

/** The message whose text is in the composer to be changed. */
export const { context: editMessageContext, initialValue: noEdit } = contextOf<{ editMessageId: MessageId | null }>({
  editMessageId: null,
});

/** How a message is drawn: alone, with others in one row, or in the row of another one. By `getRowId`. */
export type GroupMessagesEntry =
  | { type: 'single'; id: MessageId; parentId: MessageId }
  | { type: 'group'; ids: MessageId[]; parentId: MessageId }
  | { type: 'hidden'; id: MessageId; parentId: MessageId };
export const { context: groupMessagesContext, initialValue: noGroups } = contextOf<
  Record<MessageId, GroupMessagesEntry>
>({});

/** The rows that are on screen, by `getRowId`. */
export const { context: visibleItemsContext, initialValue: nothingVisible } = contextOf<{
  visibleItems: Record<MessageId, true>;
}>({ visibleItems: {} });

export const { context: cameraContext, initialValue: cameraClosed } = contextOf({ cameraVisible: false });

export const { context: videoOverlayContext, initialValue: noVideo } = contextOf<{
  visible: boolean;
  attachmentId: AttachmentId | null;
}>({ visible: false, attachmentId: null });

/** The voice message that is heard, by `getRowId`: starting one stops another. */
export const { context: voiceMessageItemContext, initialValue: silence } = contextOf<{ messageId: MessageId | null }>({
  messageId: null,
});

/** Messages have come that the reader hasn't scrolled to. */
export const { context: newMessagesContext, initialValue: nothingNew } = contextOf({ hasUnreads: false });
