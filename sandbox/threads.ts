/*
 * Finds, creates and extends message threads held in the business state, and turns the stored
 * records into the shapes the app receives. A handler first gets a thread through findThread or
 * findMessage, which check membership, then changes it with post or answers with toThread or
 * toMessage. Members and unread counts of a group's thread come from the group, so code here
 * reaches them through membersOf and unreadOf. Changes are made in place on the shared business
 * object, so permission checks have to run before the first change.
 */
import { convertToUtc } from '@/common/dates/dateHelpers';
import { EVENT_TYPES } from '@/core/socket/types';
import { postPermission } from '@/feature/community/groups/userGroupHelpers';
import {
  type MessengerMessage,
  type MessengerUser,
  type PlanInfo,
  type ThreadInfo,
  ThreadType,
} from '@/feature/community/messenger/types';
import { PUSH_ACTIONS, PushMessageType } from '@/feature/notifications/pushes/types';
import { type Call, Refusal } from './api';
import type { Business } from './business';
import { noteLatest, type SandboxMessage, type SandboxThread } from './seed/messenger';

/* Functions for threads and messages that several handlers share. */

const groupOf = ({ userGroups }: Business, { userGroupID }: SandboxThread) =>
  userGroups.find(({ id }) => id === userGroupID);
/**
 * The thread that findThread creates for a group has an empty member list, so reading
 * `thread.members` directly would find nobody there.
 */
export const membersOf = (business: Business, thread: SandboxThread) =>
  groupOf(business, thread)?.members ?? thread.members;
/** Returns the unread counts. For a group's thread, the group stores them. */
export const unreadOf = (business: Business, thread: SandboxThread) =>
  groupOf(business, thread)?.unread ?? thread.unread;

/**
 * These build a new error for each throw. A missing thread and one without the user as a member
 * get the same `unknown` refusal, so the answer doesn't reveal which of the two it was.
 */
const { unknown, forbidden } = {
  unknown: () => new Refusal(403, 'This conversation has been deleted', 403),
  forbidden: (message: string) => new Refusal(403, message, 406),
};

/** Returns a thread that the user is a member of. A new group's thread is created at the first request. */
export const findThread = ({ business, account }: Pick<Call, 'business' | 'account'>, id: number) => {
  const group = business.userGroups.find(({ threadID }) => threadID === id);
  if (group && !business.threads.has(id)) {
    // The thread is stored before the membership check below, so even a refused request creates
    // it. `members` and `unread` can start empty because the group's own values take precedence.
    business.threads.set(id, {
      id,
      threadType: ThreadType.UserGroupThread,
      subject: group.name,
      members: [],
      userGroupID: group.id,
      archivedBy: [],
      unread: {},
      messages: [],
    });
  }
  const thread = business.threads.get(id);
  if (!thread || !membersOf(business, thread).includes(account.id)) throw unknown();
  return thread;
};

/**
 * Message ids are searched across all threads. The hit then goes through findThread, so a user
 * outside the thread gets its refusal instead of the message. The 404 is left for an id that no
 * thread contains.
 */
export const findMessage = (call: Pick<Call, 'business' | 'account'>, id: number) => {
  for (const { id: threadID, messages } of call.business.threads.values()) {
    const message = messages.find((one) => one.id === id);
    if (message) return { message, thread: findThread(call, threadID) };
  }
  throw new Refusal(404, 'This message has been deleted', 404);
};

/** Rejects messages from clients whose trainer doesn't allow them to write. */
export const refuseSilenced = ({ business, account }: Pick<Call, 'business' | 'account'>, thread?: SandboxThread) => {
  const { type, settings } = business.profiles[account.id];
  const isTrainer = type === 'trainer';
  const group = thread && groupOf(business, thread);
  // In a group, the group's permission decides. In a private thread, or without a thread as in
  // openThread, the client's own setting does, and missing settings count as not allowed. Trainers
  // pass in both cases.
  const mayWrite = group ? postPermission({ permission: group.permission } as any, isTrainer) : settings?.enableMessage;
  if (!isTrainer && !mayWrite) throw forbidden('You can’t write here');
};

// Responses

export const toUser = ({ profiles }: Business, userID: number): MessengerUser => {
  // The fields are picked one by one to keep the rest of the profile out of responses. The user
  // must have a profile, because destructuring undefined throws.
  const { id, firstName, lastName, profileIconUrl, type, role, profileName } = profiles[userID];
  return { id, userID: id, firstName, lastName, profileIconUrl, type, role, profileName };
};

/**
 * The operator is `||` rather than `??` because post stores an empty string when a message has no
 * text. A message with just an image then reads as "sent a photo", and one with any other content
 * type as "sent a file".
 */
const excerptOf = ({ profiles }: Business, { sender, body, file }: SandboxMessage) =>
  body || `${profiles[sender].firstName} sent ${file?.contentType.startsWith('image/') ? 'a photo' : 'a file'}`;

/**
 * The result depends on who asks: the caller is left out of `ccUsers`, and the unread count and
 * archive flag are the caller's own. A thread without messages has no excerpt and no last sent
 * time.
 */
export const toThread = ({ business, account }: Call, thread: SandboxThread): ThreadInfo => {
  const last = thread.messages.at(-1);
  return {
    threadID: thread.id,
    threadType: thread.threadType,
    subject: thread.subject,
    ccUsers: membersOf(business, thread)
      .filter((id) => id !== account.id)
      .map((id) => toUser(business, id)),
    excerpt: last && excerptOf(business, last),
    lastSentTime: last && convertToUtc(last.sent),
    totalUnreadMessages: unreadOf(business, thread)[account.id] ?? 0,
    archived: thread.archivedBy.includes(account.id),
  };
};

/**
 * Drops `groupID` and replaces the image object with its id. A plan id without a product gives
 * undefined, so the message is still rendered, without plan details.
 */
const toPlan = ({ products }: Business, id: number): PlanInfo | undefined => {
  const product = products.find(({ planID }) => planID === id);
  if (!product) return undefined;
  const { groupID: _, image, ...plan } = product;
  return { ...plan, imageID: image?.id, isActive: true, isListed: true };
};

/** Returns the id of the reader's own copy of a shared workout. */
const findCopy = ({ plans, dailyWorkouts }: Business, messageID: number, readerID: number) =>
  plans[readerID]?.find(({ id }) => dailyWorkouts[id]?.messageID === messageID)?.id;

/**
 * `readerID` is needed just for `dailyWorkoutID`, since each reader has a different copy of a
 * shared workout. Without a reader, or before a copy exists, that field is undefined.
 */
export const toMessage = (
  business: Business,
  {
    id,
    sender,
    sent,
    body,
    file,
    workoutID,
    product,
    appointmentTypeID,
    externalAppointmentInfo,
    linkInfo,
    autoPostInfo,
    reactions,
  }: SandboxMessage,
  readerID?: number,
): MessengerMessage & Record<string, unknown> => {
  const appointment = business.appointmentTypes.find((type) => type.appointmentTypeID === appointmentTypeID);
  return {
    messageID: id,
    type: 'text',
    source: autoPostInfo ? 'activity' : 'user',
    sender: toUser(business, sender),
    sentTime: convertToUtc(sent),
    body,
    attachment: file && {
      id: file.id,
      contentType: file.contentType,
      fileName: file.fileName,
      fileToken: `message-file-${file.id}`,

      metaData: {
        image: file.image,
        detailInfo: { uploadIdentifier: file.uploadIdentifier, duration: file.duration },
      },
    },
    workoutInfo: workoutID
      ? { workoutID, dailyWorkoutID: readerID === undefined ? undefined : findCopy(business, id, readerID) }
      : undefined,
    productInfo: product && {
      ...product,
      detail: {
        planDetail: toPlan(business, product.planID),
        couponDetail: business.coupons.find(({ couponID }) => couponID === product.couponID),
      },
    },
    appointmentInfo: appointment && {
      appointmentTypeID: Number(appointment.appointmentTypeID),
      detail: {
        name: appointment.name,
        duration: appointment.duration,
        isVirtual: Boolean(appointment.actionInfo?.isVideoCall),
        isActive: appointment.isActive,
      },
    },
    externalAppointmentInfo,
    linkInfo,
    autoPostInfo,
    reactions: reactions.map(({ id, reaction, userID }) => ({ id, reaction, user: toUser(business, userID) })),
  };
};

// Changes

type Caller = Pick<Call, 'business' | 'account' | 'send' | 'push'>;

/**
 * Returns the members without an open socket, which post uses to choose who gets a push.
 */
export const notifyMembers = (
  { business, send }: Pick<Caller, 'business' | 'send'>,
  thread: SandboxThread,
  event: object,
) => send(membersOf(business, thread), event);

/**
 * Takes the first web address in the text, up to the next space. The canParse check comes first
 * because the URL constructor throws on malformed input. Text without an address gives undefined.
 */
const linkIn = (text: string) => {
  const [url] = /https?:\/\/\S+/.exec(text) ?? [];
  return url && URL.canParse(url) ? { title: new URL(url).hostname, description: '', url } : undefined;
};

const pictureIn = ({ file }: SandboxMessage) => (file?.contentType.startsWith('image/') ? file.id : undefined);

/** Adds a message and notifies all members, including the sender's other devices. Members without an open socket get a push. */
export const post = (
  call: Caller,
  thread: SandboxThread,
  content: Partial<Omit<SandboxMessage, 'id' | 'sender' | 'sent' | 'reactions'>>,
) => {
  const { business, account } = call;
  // This comes before any change, so a refused message uses up no id and leaves the thread as it
  // was.
  refuseSilenced(call, thread);
  // The counter holds the last id given out, so it is raised before use: at 41, the new message
  // gets 42.
  business.nextMessageID += 1;
  const { body = '' } = content;
  // `content` is spread first so that it can't replace the id, sender or time set here.
  const message: SandboxMessage = {
    ...content,
    id: business.nextMessageID,
    sender: account.id,
    sent: Date.now(),
    body,
    linkInfo: linkIn(body),
    reactions: [],
  };
  // New messages go to the end, because toThread takes the last element as the latest one.
  thread.messages.push(message);
  noteLatest(business, thread);
  // A new message removes the thread from the archive.
  thread.archivedBy = [];
  const unread = unreadOf(business, thread);
  // `unread` is the stored record itself, not a copy, so these increments persist. A member
  // without an entry starts from 0, and the sender's own count stays unchanged.
  for (const id of membersOf(business, thread)) if (id !== account.id) unread[id] = (unread[id] ?? 0) + 1;
  const group = groupOf(business, thread);
  if (group) group.lastSentTime = new Date(message.sent).toISOString();
  const place = { threadID: thread.id, messageID: message.id, userGroupID: thread.userGroupID };
  const away = notifyMembers(call, thread, { type: EVENT_TYPES.NEW_MESSAGE, ...place, sender: { id: account.id } });
  // Sending comes first because its result decides who needs a push. The sender can be among those
  // without a socket and is filtered out here.
  call.push(
    away.filter((id) => id !== account.id),
    {
      title: business.profiles[account.id].firstName,
      body: excerptOf(business, message),
      category: 'message',
      action: { action: PUSH_ACTIONS.MSG_OPEN, type: PushMessageType.MSG_NEW, ...place, imageID: pictureIn(message) },
    },
  );
  return message;
};

/** Returns the private thread with exactly these members. */
export const threadBetween = ({ threads }: Business, members: number[]) =>
  [...threads.values()].find(
    (thread) =>
      !thread.userGroupID &&
      thread.members.length === members.length &&
      members.every((id) => thread.members.includes(id)),
  );

/** Returns the private thread with these members. Creates it if needed. */
export const openThread = (call: Caller, recipients: number[], about: Partial<SandboxThread> = {}) => {
  const { business, account } = call;
  // The set removes repeated ids and the caller's own. Caller 5 with recipients 5, 7 and 7 gives 5
  // and 7, while recipient 5 alone leaves one member and is refused below.
  const members = [...new Set([account.id, ...recipients])];
  if (members.length < 2) throw new Refusal(406, 'Nobody is written to', 406);
  // An id that belongs to no business yields undefined here, so it is refused like a user of
  // another business.
  if (members.some((id) => business.businessOf[id] !== account.groupID)) throw forbidden('This user is not known');
  refuseSilenced(call);
  // An existing thread is returned unchanged, and `about` is then ignored.
  const known = threadBetween(business, members);
  if (known) return known;
  // Takes the next id above both 20,000 and the highest existing one: 20,001 at first, and 20,005
  // after 20,004.
  const id = Math.max(20_000, ...business.threads.keys()) + 1;
  // `about` can override the defaults before it, but `members` comes last so that the checked list
  // is the one stored.
  const thread: SandboxThread = {
    id,
    threadType: ThreadType.MainThread,
    archivedBy: [],
    unread: {},
    messages: [],
    ...about,
    members,
  };
  business.threads.set(id, thread);
  return thread;
};
