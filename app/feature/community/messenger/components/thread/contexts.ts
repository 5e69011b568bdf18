import { createContext } from 'react';
import type { AttachmentId, MessageId } from '@/feature/community/messenger/types';
import { createContextValue } from '@/ui/kit/contextValue/createContextValue';

/*
 * The values that the components on a thread's screen share outside the store. `ThreadContexts` provides each screen with its
 * own values.
 */

const contextOf = <Value extends object>(initialValue: Value) => ({
  initialValue,
  context: createContext(createContextValue(initialValue)),
});

/** The message that the user is editing in the composer. */
export const { context: editMessageContext, initialValue: noEdit } = contextOf<{ editMessageId: MessageId | null }>({
  editMessageId: null,
});

/**
 * How a message is displayed: alone, as the row of a group of photos, or hidden because its photo is in the row of a group. The
 * key is the result of `getRowId`.
 */
export type GroupMessagesEntry =
  | { type: 'single'; id: MessageId; parentId: MessageId }
  | { type: 'group'; ids: MessageId[]; parentId: MessageId }
  | { type: 'hidden'; id: MessageId; parentId: MessageId };
export const { context: groupMessagesContext, initialValue: noGroups } = contextOf<
  Record<MessageId, GroupMessagesEntry>
>({});

/** The rows that are visible on screen. The keys are the results of `getRowId`. */
export const { context: visibleItemsContext, initialValue: nothingVisible } = contextOf<{
  visibleItems: Record<MessageId, true>;
}>({ visibleItems: {} });

export const { context: cameraContext, initialValue: cameraClosed } = contextOf({ cameraVisible: false });

export const { context: videoOverlayContext, initialValue: noVideo } = contextOf<{
  visible: boolean;
  attachmentId: AttachmentId | null;
}>({ visible: false, attachmentId: null });

/** The voice message that is playing, identified by `getRowId`. Starting another one stops it. */
export const { context: voiceMessageItemContext, initialValue: silence } = contextOf<{ messageId: MessageId | null }>({
  messageId: null,
});

/** True if there are new messages to which the user hasn't scrolled yet. */
export const { context: newMessagesContext, initialValue: nothingNew } = contextOf({ hasUnreads: false });
