import { readList } from '@/core/server/readList';
import type {
  AttachmentPage,
  MessagePage,
  MessageReaction,
  MessengerMessage,
  ThreadInfo,
  ThreadPage,
} from '@/feature/community/messenger/types';

/*
 * Checks the server's records and adds default values. Records without an id are left out, either completely or only the part
 * without an id.
 */

/** The server may leave out an empty list. If `total` says that there are items, a missing list is an error. */
const listOf = <Item>(list: Item[] | undefined, total = 0) => list ?? (total > 0 ? undefined : []);

/** Drops a part of a record if it has no id, because the id is the part's key in the store. */
const withId = <Part extends object>(part: Part | null | undefined, id: keyof Part) =>
  part?.[id] === undefined ? undefined : part;

/** Drops reactions of users who have left the business. */
const toReaction = (reaction: MessageReaction) => (withId(reaction.user, 'id') ? reaction : undefined);

type Parts = Pick<MessengerMessage, 'sender' | 'attachment' | 'workoutInfo'>;
const readParts = ({ sender, attachment, workoutInfo }: Parts): Parts => ({
  sender: withId(sender, 'id'),
  attachment: withId(attachment, 'id'),
  workoutInfo: withId(workoutInfo, 'workoutID'),
});

const toProduct = (sent: MessengerMessage['productInfo']): MessengerMessage['productInfo'] => {
  const product = withId(sent, 'planID');
  return (
    product && {
      ...product,
      detail: {
        planDetail: withId(product.detail?.planDetail, 'planID'),
        couponDetail: withId(product.detail?.couponDetail, 'couponID'),
      },
    }
  );
};

export const toMessage = (message: MessengerMessage): MessengerMessage | undefined =>
  message.messageID === undefined || message.sentTime === undefined
    ? undefined
    : {
        ...message,
        ...readParts(message),
        productInfo: toProduct(message.productInfo),
        appointmentInfo: withId(message.appointmentInfo, 'appointmentTypeID'),
        reactions: readList(message.reactions ?? [], toReaction, 'id', 'reaction'),
      };

export const toMessagePage = ({ messages, total }: MessagePage): MessagePage => ({
  messages: readList(listOf(messages, total), toMessage),
  total,
});

export const toThread = (thread: ThreadInfo): ThreadInfo | undefined =>
  withId(thread, 'threadID') && {
    ...thread,
    // If the response has no list of users, the stored list is kept.
    ...(thread.ccUsers && { ccUsers: readList(thread.ccUsers, 'id') }),
  };

export const toThreadPage = ({ threads, total = threads?.length ?? 0 }: Partial<ThreadPage>): ThreadPage => ({
  threads: readList(listOf(threads, total), toThread),
  total,
});

export const toAttachmentPage = ({ attachments = [], total = attachments.length }: AttachmentPage): AttachmentPage => ({
  attachments: readList(
    attachments,
    ({ message, ...attachment }) =>
      withId(message, 'messageID') && { ...attachment, message: { ...message, ...readParts(message) } },
    'messageAttachmentID',
  ),
  total,
});
