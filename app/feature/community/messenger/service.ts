import { map, mergeMap, of } from 'rxjs';
import { searchEither$ } from '@/common/search/plainSigns';
import type { RequestService } from '@/core/server/RequestService';
import { readList } from '@/core/server/readList';
import { type RecordName, records } from '@/core/server/records';
import { getServerTime } from '@/core/server/serverClock';
import type { Lookup, Values } from '@/core/server/types';
import { isOfRequest, isSentSince, NEWEST } from '@/feature/community/messenger/arrived';
import { messengerPaths as paths } from '@/feature/community/messenger/paths';
import {
  toAttachmentPage,
  toMessage,
  toMessagePage,
  toThread,
  toThreadPage,
} from '@/feature/community/messenger/records';
import {
  type AttachmentPage,
  type AttachmentType,
  type ComposeRequest,
  type LinkInfo,
  type MessageId,
  type MessagePage,
  MessageSendType,
  type MessageSubject,
  type MessengerMessage,
  type ReplyRequest,
  type ReportReason,
  type ThreadInfo,
  type ThreadKind,
  type ThreadPage,
  type ThreadType,
  type UnreadCount,
  type WorkoutStatusPage,
  type WorkoutStatusType,
} from '@/feature/community/messenger/types';

/** The request for the user's own threads in a view, or for the threads with one client. */
export type ThreadsRequest = { userID: number; view: string; start: number; count: number; clientID?: number };
/** The request for the thread between the user and these recipients, or for a thread by its id. */
export type ThreadRequest =
  { recipients: number[]; userID: number; view: 'userList' } | { threadID: number; userID: number; view: 'threadID' };
export type SearchRequest = { userID: number; start: number; count: number; searchTerm: string; view: string };
/** The server's response to a sent message. */
export type Sent = { messageID: number; linkInfo?: LinkInfo | null };
export type AttachmentsRequest = { threadID: number; attachmentType: AttachmentType; start: number; count: number };

/** The server's operations on messages and threads. `userID` is always the signed-in user. */
export class MessengerService {
  constructor(private readonly service: RequestService) {}

  private ask<Answer>(url: string, body: object) {
    return this.service.read$<Answer>({ url, body }).pipe(map(({ data }) => data));
  }
  /**
   * Sends a change to something that only this user can change, such as their own messages. So there can't be a conflict with
   * other users.
   */
  private set<Answer>(url: string, body: Values, record: RecordName) {
    return this.service.set$<Answer>({ url, body, isPlain: true, record }).pipe(map(({ data }) => data));
  }

  // Requests for threads

  getThreads(request: ThreadsRequest) {
    return this.ask<ThreadPage>(paths.getThreads, request).pipe(map(toThreadPage));
  }
  /** Loads a thread. If it doesn't exist, the emitted object contains no `thread`. */
  getThread(request: ThreadRequest) {
    return this.ask<{ thread?: ThreadInfo }>(paths.getThread, request).pipe(
      map(({ thread }) => ({ thread: thread && toThread(thread) })),
    );
  }
  searchThreads({ searchTerm, ...request }: SearchRequest) {
    const ask$ = (name: string) =>
      this.ask<ThreadPage>(paths.searchThreads, { ...request, searchTerm: name }).pipe(map(toThreadPage));
    return searchEither$(searchTerm, ask$, ({ total }) => total);
  }
  getUnreadCount(userID: number, kind: ThreadKind) {
    return this.ask<Partial<UnreadCount>>(paths.getUnreadCount, { userID, kind });
  }
  createThread(recipients: number[], userID: number, subject?: MessageSubject, threadType?: ThreadType) {
    const body = { recipients, userID, subject, threadType };
    return this.service.add$<{ threadsID?: number }>(
      { url: paths.createThread, body },
      {
        find$: () =>
          this.getThread({ recipients, userID, view: 'userList' }).pipe(
            map(({ thread }) => thread && { threadsID: thread.threadID }),
          ),
      },
    );
  }
  setStatus(threadID: number, status: 'unread') {
    return this.set(paths.setStatus, { threadID, status }, records.threadRead(threadID));
  }
  /** Moves a thread into the archive or out of it. Stops if a thread with unread messages would be archived. */
  setArchive(threadID: number, isArchived: boolean, userID: number) {
    return this.service.set$({
      url: paths.setArchive,
      body: { threadID, isArchived },
      record: records.threadArchived(threadID),
      read$: (own) => new MessengerService(own).getThread({ threadID, userID, view: 'threadID' }),
      findUnseen: ({ thread }) => isArchived && thread?.totalUnreadMessages,
    });
  }
  /** Marks all messages in the thread up to now as read. */
  setLastVisitedTime(request: { threadID: number; userID: number }) {
    const record = records.threadRead(request.threadID);
    return this.service.set$({ url: paths.setLastVisitedTime, body: request, record, affectsAllExisting: true });
  }
  getAttachments(request: AttachmentsRequest) {
    return this.ask<AttachmentPage>(paths.getAttachments, request).pipe(map(toAttachmentPage));
  }

  // Requests for messages

  /** Loads a page of messages. `start` counts from the newest message. */
  getMessages(threadID: number, count: number, start?: number) {
    return this.ask<MessagePage>(paths.getMessages, { threadID, count, start }).pipe(map(toMessagePage));
  }
  getMessage(messageID: MessageId) {
    return this.ask<MessengerMessage>(paths.getMessage, { messageID }).pipe(
      map((sent) => {
        const message = toMessage(sent);
        if (!message) throw new Error('The answer holds no message');
        return message;
      }),
    );
  }
  get(messageID: MessageId) {
    return this.getMessage(messageID);
  }
  reply(request: ReplyRequest, look: Lookup<Sent>) {
    return this.service.add$<Partial<Sent>, Sent>(
      { url: paths.reply, body: request },
      look,
      ({ messageID, linkInfo }) => {
        // A response without an id doesn't come from the server. It may be the login page of a public Wi-Fi network.
        if (!messageID) throw new Error('The message was not taken');
        return { messageID, linkInfo };
      },
    );
  }
  /**
   * Sends a new message. The recipients may already have threads. Emits the ids of all threads that have received the message.
   */
  sendMessage(request: ComposeRequest) {
    return this.service.add$(
      { url: paths.sendMessage, body: request },
      this.lookForFirst(request),
      ({ threadIDs }: { threadIDs?: number[] }) => {
        if (!threadIDs) throw new Error('The server names no thread for a first message');
        return threadIDs;
      },
    );
  }
  sendMassMessage(request: ComposeRequest) {
    return this.service.add$<unknown, unknown, string>(
      { url: paths.sendMassMessage, body: request },
      this.lookForFirst(request),
    );
  }
  /**
   * Checks whether a new message was sent although no response arrived. One request sends it to all recipients, so it is enough
   * to search the first recipient's thread.
   */
  private lookForFirst(request: ComposeRequest): Lookup<number[], string> {
    const { userID, recipients, conversationType } = request;
    const circle = conversationType === MessageSendType.Group ? recipients : recipients.slice(0, 1);
    return {
      mark: new Date(getServerTime()).toISOString(),
      find$: (time) =>
        this.getThread({ recipients: circle, userID, view: 'userList' }).pipe(
          mergeMap(({ thread }) => {
            if (!thread) return of(undefined);
            return this.getMessages(thread.threadID, NEWEST).pipe(
              map(({ messages = [] }) =>
                messages.some(
                  (sent) => sent.sender?.id === userID && isSentSince(sent, time) && isOfRequest(sent, request),
                )
                  ? [thread.threadID]
                  : undefined,
              ),
            );
          }),
        ),
    };
  }
  editMessage(messageID: MessageId, body: string) {
    return this.set<{ linkInfo?: LinkInfo }>(paths.editMessage, { messageID, body }, records.message(messageID));
  }
  deleteMessage(messageID: MessageId) {
    const record = records.message(messageID);
    return this.service.remove$({ url: paths.deleteMessage, body: { messageID }, record, validFor: 'always' });
  }
  reportMessage(request: { messageID: MessageId; reason: ReportReason }) {
    return this.service.sendOnce$({ url: paths.reportMessage, body: request });
  }
  messageReact(messageID: MessageId, reaction: string, userID: number) {
    const findOwn = ({ reactions = [] }: MessengerMessage) =>
      reactions.find((one) => one.user.id === userID && one.reaction === reaction);
    return this.service.add$(
      { url: paths.messageReact, body: { messageID, reaction } },
      { find$: () => this.getMessage(messageID).pipe(map((message) => findOwn(message)?.id)) },
      ({ reactionID }: { reactionID: number }) => reactionID,
    );
  }
  deleteReaction(reactionID: number) {
    const record = records.messageReaction(reactionID);
    return this.service.remove$({ url: paths.deleteReaction, body: { reactionID }, record });
  }
  getWorkoutStatus$(messageID: MessageId, status: WorkoutStatusType, start: number, count: number) {
    return this.ask<WorkoutStatusPage>(paths.getWorkoutStatus, { messageID, status, start, count }).pipe(
      map(({ users = [], total = users.length, ...rest }) => ({ ...rest, users: readList(users, 'id'), total })),
    );
  }
}

declare module '@/core/store/state' {
  interface Services {
    messengerService: MessengerService;
  }
}
