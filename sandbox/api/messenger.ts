/*
 * Answers the messenger's requests for threads and messages, and passes on typing events from the
 * socket. Handlers look up a thread or message for the calling account, change the shared business
 * state in place, and shape the answer with toThread or toMessage. Edits, deletions and reactions
 * are changed first and then announced to the members through notifyMembers. Lists are filtered
 * and sorted before they are cut into pages, so totals count everything that matched.
 */
import { convertToUtc } from '@/common/dates/dateHelpers';
import { EVENT_TYPES } from '@/core/socket/types';
import { messengerPaths as paths } from '@/feature/community/messenger/paths';
import type {
  AttachmentsRequest,
  SearchRequest,
  ThreadRequest,
  ThreadsRequest,
} from '@/feature/community/messenger/service';
import {
  type AttachmentPage,
  type ComposeRequest,
  type MessagePage,
  MessageSendType,
  type MessageSubject,
  type ReplyRequest,
  type ThreadKind,
  type ThreadPage,
  type ThreadType,
  type UnreadCount,
  type WorkoutStatusPage,
  type WorkoutStatusType,
} from '@/feature/community/messenger/types';
import { type Api, type Call, Refusal } from '../api';
import type { Business } from '../business';
import { lot } from '../seed/form';
import type { SandboxMessage, SandboxThread } from '../seed/messenger';
import type { SocketApi } from '../sockets';
import {
  findMessage,
  findThread,
  membersOf,
  notifyMembers,
  openThread,
  post,
  threadBetween,
  toMessage,
  toThread,
  toUser,
  unreadOf,
} from '../threads';

// Threads

const lastSent = ({ messages }: SandboxThread) => messages.at(-1)?.sent ?? 0;
/**
 * Threads of user groups are left out. The rest are sorted by their newest message, and a thread
 * without messages counts as sent at 0, so it comes last.
 */
const privateThreads = ({ business, account }: Call) =>
  [...business.threads.values()]
    .filter(({ userGroupID, members }) => !userGroupID && members.includes(account.id))
    .sort((one, other) => lastSent(other) - lastSent(one));

/**
 * Returns a filter for one view. 'byClient' looks only at membership and ignores archiving;
 * 'archived' keeps what this account has archived, and any other view keeps what it has not.
 * Archiving is per account, so a thread can be archived for one member and not for another.
 */
const inView = ({ account, body }: Call<{ view: string; clientID?: number }>) => {
  const isArchived = ({ archivedBy }: SandboxThread) => archivedBy.includes(account.id);
  return (thread: SandboxThread) => {
    if (body.view === 'byClient') return thread.members.includes(body.clientID ?? 0);
    return isArchived(thread) === (body.view === 'archived');
  };
};
/**
 * The total is taken before slicing: with 45 threads, start 40 and count 20 give 5 threads and a
 * total of 45.
 */
const pageOf = (call: Call<{ start: number; count: number }>, threads: SandboxThread[]): ThreadPage => {
  const { start, count } = call.body;
  return {
    threads: threads.slice(start, start + count).map((thread) => toThread(call, thread)),
    total: threads.length,
  };
};

const countUnread = (call: Call, kind: ThreadKind): UnreadCount => {
  const { business, account } = call;
  // 'all' accepts every thread, 'userGroup' those with a userGroupID, and any other kind those
  // without one.
  const isAsked = ({ userGroupID }: SandboxThread) => kind === 'all' || Boolean(userGroupID) === (kind === 'userGroup');
  const threads = [...business.threads.values()].filter(
    (thread) => isAsked(thread) && membersOf(business, thread).includes(account.id),
  );
  // A member without a counter in a thread counts as having 0 unread messages there.
  const count = threads.reduce((sum, thread) => sum + (unreadOf(business, thread)[account.id] ?? 0), 0);
  return { count, unread: count > 0 };
};

const threadsApi: Api = {
  [paths.getThreads]: (call: Call<ThreadsRequest>) => pageOf(call, privateThreads(call).filter(inView(call))),
  /** Finds threads by the names of their members. */
  [paths.searchThreads]: (call: Call<SearchRequest>) => {
    // Repeated or surrounding spaces leave empty strings, which filter(Boolean) drops. A blank
    // search therefore has no words, and every() on an empty list accepts all threads in the view.
    const words = call.body.searchTerm.toLowerCase().split(/\s+/).filter(Boolean);
    const isFound = ({ members }: SandboxThread) => {
      const others = members.filter((id) => id !== call.account.id).map((id) => call.business.profiles[id]);
      const names = others.flatMap(({ firstName = '', lastName = '' }) => [firstName, lastName]);
      // Each word must begin a first or last name, in any order, so "sm an" finds Ann Smith. In a
      // thread with several others, the words may match different people.
      return words.every((word) => names.some((name) => name.toLowerCase().startsWith(word)));
    };
    return pageOf(call, privateThreads(call).filter(inView(call)).filter(isFound));
  },
  [paths.getThread]: (call: Call<ThreadRequest>) => {
    const { business, account, body } = call;
    // The caller's own id is added to the recipients, because a thread's members include the
    // account itself.
    const thread =
      'threadID' in body ? findThread(call, body.threadID) : threadBetween(business, [account.id, ...body.recipients]);
    // threadBetween can come back without a thread, and then the answer holds undefined instead of
    // failing in toThread. Nothing is created here.
    return { thread: thread && toThread(call, thread) };
  },
  [paths.createThread]: (
    call: Call<{ recipients: number[]; subject?: MessageSubject; threadType?: ThreadType }>,
  ): { threadsID: number } => {
    const { recipients, subject, threadType } = call.body;
    // threadType is left out entirely when it is not given, so openThread does not see the key
    // with an undefined value.
    return { threadsID: openThread(call, recipients, { subject, ...(threadType && { threadType }) }).id };
  },
  [paths.getUnreadCount]: (call: Call<{ kind: ThreadKind }>) => countUnread(call, call.body.kind),
  [paths.setLastVisitedTime]: (call: Call<{ threadID: number }>) => {
    // Writes straight into the record that unreadOf returns, so that record has to be the stored
    // one and not a copy. Only the caller's counter is reset.
    unreadOf(call.business, findThread(call, call.body.threadID))[call.account.id] = 0;
  },
  [paths.setStatus]: (call: Call<{ threadID: number }>) => {
    const unread = unreadOf(call.business, findThread(call, call.body.threadID));
    // Marks a thread as unread without losing a real count: 0 becomes 1, while 5 stays 5.
    unread[call.account.id] = Math.max(unread[call.account.id] ?? 0, 1);
  },
  [paths.setArchive]: (call: Call<{ threadID: number; isArchived: boolean }>) => {
    const thread = findThread(call, call.body.threadID);
    // The account's id is removed first and then added again if needed, so archiving twice still
    // leaves a single entry.
    const others = thread.archivedBy.filter((id) => id !== call.account.id);
    thread.archivedBy = call.body.isArchived ? [...others, call.account.id] : others;
  },
  [paths.getAttachments]: (call: Call<AttachmentsRequest>): AttachmentPage => {
    const { threadID, attachmentType, start, count } = call.body;
    const thread = findThread(call, threadID);
    // Any type other than 'workout' asks for documents, meaning files that are not images, videos
    // or audio: application/pdf is kept and image/png is not.
    const isAsked = ({ file, workoutID }: SandboxMessage) =>
      attachmentType === 'workout' ? workoutID !== undefined : file && !/^(image|video|audio)\//.test(file.contentType);
    // filter has already made a new array, so reverse puts the newest first without changing the
    // order in the thread.
    const found = thread.messages.filter(isAsked).reverse();
    const attachments = found.slice(start, start + count).map((message) => ({
      messageAttachmentID: message.id,
      title: message.file?.fileName ?? call.business.workoutDefs.get(message.workoutID ?? 0)?.name,
      attachedDate: convertToUtc(message.sent),
      message: toMessage(call.business, message, call.account.id),
    }));
    return { attachments, total: found.length };
  },
};

// Messages

const findOwn = (call: Call<{ messageID: number }>) => {
  // Only the sender may edit or delete a message, so both handlers go through this check before
  // they change anything.
  const found = findMessage(call, call.body.messageID);
  if (found.message.sender !== call.account.id) throw new Refusal(403, 'This is somebody else’s message', 406);
  return found;
};

/**
 * Flattens a request into the fields a message stores. Recipients, subject and other addressing
 * fields that a ComposeRequest brings along are not copied.
 */
const contentOf = ({ body, workoutInfo, productInfo, ...rest }: Omit<ReplyRequest, 'threadID'>) => ({
  body,
  workoutID: workoutInfo?.workoutID,
  product: productInfo,
  appointmentTypeID: rest.appointmentInfo?.appointmentTypeID,
  externalAppointmentInfo: rest.externalAppointmentInfo,
});

/** Sends a message to all recipients in one thread, or to each in a separate one. */
const postToEach = (call: Call<ComposeRequest>) => {
  const { recipients, conversationType, subject, threadType } = call.body;
  // With Group, recipients 7 and 9 share one thread; otherwise each gets a thread and a message,
  // and the result holds two thread ids.
  const circles = conversationType === MessageSendType.Group ? [recipients] : recipients.map((id) => [id]);
  return circles.map((circle) => {
    const thread = openThread(call, circle, { subject, threadType });
    post(call, thread, contentOf(call.body));
    return thread.id;
  });
};

/** Returns the members who have started or finished the workout in a message. */
const getDoers = ({ plans, dailyWorkouts }: Business, messageID: number) =>
  new Map(
    Object.entries(plans).flatMap(([userID, plan]): [number, WorkoutStatusType][] => {
      // The link between a plan entry and a message is kept in dailyWorkouts, under the entry's
      // id. Only the first matching entry of each user counts.
      const shared = plan.find(({ id }) => dailyWorkouts[id]?.messageID === messageID);
      // An entry still 'scheduled' means started, and any other status means finished. Users
      // without a matching entry return an empty list, which flatMap drops. Object keys are
      // strings, so the user id is converted back to a number.
      return shared ? [[Number(userID), shared.status === 'scheduled' ? 'started' : 'finished']] : [];
    }),
  );

const messagesApi: Api = {
  [paths.getMessages]: (call: Call<{ threadID: number; count: number; start?: number }>): MessagePage => {
    const { threadID, count, start = 0 } = call.body;
    const thread = findThread(call, threadID);
    const total = thread.messages.length;
    // Pages are counted from the newest message, but each page stays in sending order. With 50
    // messages and count 20, start 0 gives positions 30 to 49 and start 40 gives 0 to 9. Both
    // bounds stop at 0, because slice would read a negative index as counted from the end.
    const page = thread.messages.slice(Math.max(total - start - count, 0), Math.max(total - start, 0));
    return { messages: page.map((message) => toMessage(call.business, message, call.account.id)), total };
  },
  [paths.getMessage]: (call: Call<{ messageID: number }>) =>
    toMessage(call.business, findMessage(call, call.body.messageID).message, call.account.id),
  [paths.reply]: (call: Call<ReplyRequest>) => {
    const { id, linkInfo } = post(call, findThread(call, call.body.threadID), contentOf(call.body));
    return { messageID: id, linkInfo };
  },
  [paths.sendMessage]: (call: Call<ComposeRequest>) => ({ threadIDs: postToEach(call) }),
  [paths.sendMassMessage]: (call: Call<ComposeRequest>) => {
    // The same sending as sendMessage, but the thread ids are not returned.
    postToEach(call);
  },
  [paths.editMessage]: (call: Call<{ messageID: number; body: string }>) => {
    const { thread, message } = findOwn(call);
    message.body = call.body.body;
    const { id: messageID, body, linkInfo } = message;
    // Sent after the message has been changed, so members receive the new body.
    notifyMembers(call, thread, { type: EVENT_TYPES.MESSAGE_UPDATE, messageID, body, linkInfo });
    return { linkInfo };
  },
  [paths.deleteMessage]: (call: Call<{ messageID: number }>) => {
    const { thread, message } = findOwn(call);
    // The array is replaced, not spliced, and the message is recognised by identity.
    thread.messages = thread.messages.filter((one) => one !== message);
    notifyMembers(call, thread, { type: EVENT_TYPES.MESSAGE_DELETE, messageID: message.id });
  },
  [paths.reportMessage]: (call: Call<{ messageID: number; reason: string }>) => {
    const { message } = findMessage(call, call.body.messageID);
    const { reason } = call.body;
    call.business.messageReports.push({ messageID: message.id, reason, userID: call.account.id });
  },
  [paths.messageReact]: (call: Call<{ messageID: number; reaction: string }>) => {
    const { business, account, body } = call;
    const { thread, message } = findMessage(call, body.messageID);
    // One counter serves the whole business, not each message, because deleteReaction receives a
    // reaction id without a message id.
    business.nextReactionID += 1;
    const reactionID = business.nextReactionID;
    message.reactions.push({ id: reactionID, reaction: body.reaction, userID: account.id });
    const user = toUser(business, account.id);
    notifyMembers(call, thread, { type: EVENT_TYPES.MESSAGE_REACTION, ...body, reactionID, user });
    return { reactionID };
  },
  [paths.deleteReaction]: (call: Call<{ reactionID: number }>) => {
    const { business, account, body } = call;
    // Both the id and the user must match, so an account can remove only its own reactions.
    const isAsked = ({ id, userID }: SandboxMessage['reactions'][number]) =>
      id === body.reactionID && userID === account.id;
    // The request names no thread, so all of them are searched until one holds the reaction. If
    // none does, the handler ends without an error or an event.
    for (const thread of business.threads.values()) {
      const message = thread.messages.find(({ reactions }) => reactions.some(isAsked));
      if (!message) continue;
      message.reactions = message.reactions.filter((one) => !isAsked(one));
      const event = { messageID: message.id, messageReactionID: body.reactionID };
      return notifyMembers(call, thread, { type: EVENT_TYPES.MESSAGE_DELETE_REACTION, ...event });
    }
  },
  /** Returns which members have started or finished the workout. For members without real progress, the result is generated. */
  [paths.getWorkoutStatus]: (
    call: Call<{ messageID: number; status: WorkoutStatusType; start: number; count: number }>,
  ): WorkoutStatusPage => {
    const { business, body } = call;
    const { thread, message } = findMessage(call, body.messageID);
    // The sender is left out of both the list and the total.
    const others = membersOf(business, thread).filter((id) => id !== message.sender);
    const doers = getDoers(business, message.id);
    // Generated progress begins an hour after sending; before that, only real progress is
    // reported.
    const isJustSent = Date.now() - message.sent < 60 * 60 * 1000;
    // Both statuses compare a lot drawn with the same arguments, against 0.8 for started and 0.55
    // for finished. As long as lot repeats its result, 0.6 means started but not finished, and 0.4
    // means both, so nobody finishes without having started.
    const hasReached = (id: number) => !isJustSent && lot(id, message.id) < (body.status === 'started' ? 0.8 : 0.55);
    const isAsked = (id: number) => {
      // Real progress overrides the generated one and matches only its exact status.
      const reached = doers.get(id);
      return reached ? reached === body.status : hasReached(id);
    };
    const users = others.filter(isAsked).map((id) => toUser(business, id));
    return { users: users.slice(body.start, body.start + body.count), total: users.length };
  },
};

export const messengerApi: Api = { ...threadsApi, ...messagesApi };

export const messengerSocketApi: SocketApi = {
  'msg.typing': ({ business, account, event: { threadID }, send }) => {
    const thread = findThread({ business, account }, threadID);
    // The typing account gets no event about itself, and the others receive just its id and first
    // name.
    const others = membersOf(business, thread).filter((id) => id !== account.id);
    const { id, firstName } = business.profiles[account.id];
    send(others, { type: EVENT_TYPES.MESSAGE_TYPING, threadID, user: { id, firstName } });
  },
};
