import { lruMemoize } from 'reselect';
import { mapEntries } from '@/core/persistence/mapEntries';
import { pickIds } from '@/core/persistence/pickIds';
import type { SlicePersistence } from '@/core/persistence/types';
import { composeSending } from '@/feature/community/messenger/actions/compose';
import { threadsViewFilter } from '@/feature/community/messenger/actions/threadStore';
import { isLocalId } from '@/feature/community/messenger/messageIds';
import { newMessageComposeReducer } from '@/feature/community/messenger/reducer/newMessageCompose';
import { threadsReducer } from '@/feature/community/messenger/reducer/threads';
import { type MessengerState, ThreadsView } from '@/feature/community/messenger/types';

/** The number of threads whose messages are stored on the device. */
const KEPT_THREADS = 250;
/** The number of stored messages in each thread. */
const KEPT_MESSAGES = 20;

type Id = number | string;
type Message = {
  sender: Id;
  reactions: Id[];
  attachment: Id | null;
  workoutInfo: Id | null;
  appointmentInfo: Id | null;
  productInfo: { planID?: Id; couponID?: Id } | null;
  /** A UTC time as a string. The strings have the same order as the times. */
  sentTime: string;
};
type Thread = { messages: Id[] };
type Messages = {
  thread: Record<string, Thread>;
  message: Record<string, Message>;
  reaction: Record<string, { user: Id }>;
} & Record<
  'user' | 'attachment' | 'workoutInfo' | 'planInfo' | 'couponInfo' | 'appointmentInfo',
  Record<string, unknown>
>;

const keepNewestThreads = ({ thread, message }: Messages) => {
  const threads = Object.entries(thread);
  if (threads.length <= KEPT_THREADS) return threads;
  const lastSent = ([, { messages }]: [string, Thread]) => message[messages[messages.length - 1]]?.sentTime;
  const newest = threads
    .filter(lastSent)
    .sort((a, b) => (lastSent(a) < lastSent(b) ? 1 : -1))
    .slice(0, KEPT_THREADS);
  return [...threads.filter(([, { messages }]) => messages.length === 0), ...newest];
};

/** Unsent messages only exist on this device, so they are always kept. */
const keepNewestMessages = (ids: Id[]) =>
  ids.filter((id, index) => isLocalId(id) || index >= ids.length - KEPT_MESSAGES);

/** Keeps the newest messages of the newest threads, and all records that they refer to. */
const trim = lruMemoize((stored: Messages): Messages => {
  const thread = Object.fromEntries(
    keepNewestThreads(stored).map(([id, kept]) => [id, { ...kept, messages: keepNewestMessages(kept.messages) }]),
  );
  const listed = Object.values(thread).flatMap(({ messages }) => messages);
  const message = pickIds(stored.message, listed);
  const kept = Object.values(message);
  const referred = <Entry>(table: Record<string, Entry>, read: (message: Message) => unknown) =>
    pickIds(table, kept.flatMap(read));
  const reaction = referred(stored.reaction, ({ reactions }) => reactions);
  const users = [...kept.map(({ sender }) => sender), ...Object.values(reaction).map(({ user }) => user)];
  return {
    thread,
    message,
    reaction,
    user: pickIds(stored.user, users),
    attachment: referred(stored.attachment, ({ attachment }) => attachment),
    workoutInfo: referred(stored.workoutInfo, ({ workoutInfo }) => workoutInfo),
    appointmentInfo: referred(stored.appointmentInfo, ({ appointmentInfo }) => appointmentInfo),
    planInfo: referred(stored.planInfo, ({ productInfo }) => productInfo?.planID),
    couponInfo: referred(stored.couponInfo, ({ productInfo }) => productInfo?.couponID),
  };
});

type Sending = { messages: Record<string, { sending?: boolean; sendFailed?: boolean }> };

/** Marks the messages that were being sent as failed: the app can't know whether they arrived, so the user decides. */
const failWhatIsSent = ({ messages }: Sending) => ({
  sendingMessageInThread: {},
  messages: mapEntries(messages, ({ sending, ...state }) => (sending ? { ...state, sendFailed: true } : state)),
});

/**
 * Marks a new message that was being sent as failed. If only an offer, such as a product, was being sent, the user can go on
 * writing to the same recipients.
 */
const failFirst = (composed: MessengerState['newMessageCompose']) => ({
  ...(composed.sending && composed.sending !== 'failed'
    ? newMessageComposeReducer(composed, composeSending(composed.isTextUnsent ? undefined : 'failed'))
    : composed),
  findThreadProgress: false,
});

/** After a restart, the list shows the inbox instead of the archive. */
const showInbox = (threads: MessengerState['threads']) => threadsReducer(threads, threadsViewFilter(ThreadsView.Inbox));

/** How the slice `messengerV4` is stored. */
export const persist: SlicePersistence = {
  blacklist: ['error', 'places', 'progress', 'threadListProgress'],
  transforms: [
    { branches: ['messages'], onPersist: (messages: Messages) => trim(messages) },
    { branches: ['newMessageCompose'], onPersist: failFirst },
    { branches: ['threads'], onPersist: showInbox },
    { branches: ['sending'], onPersist: failWhatIsSent },
    {
      branches: ['edit'],
      onPersist: ({ messages }) => ({ messages, editFailed: mapEntries(messages, () => true) }),
    },
  ],
};
