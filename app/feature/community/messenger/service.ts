import { map } from 'rxjs';
import type { RequestService } from '@/core/server/RequestService';
import { readList } from '@/core/server/readList';
import { messengerPaths as paths } from '@/feature/community/messenger/paths';
import {
  toAttachmentPage,
  toMessage,
  toMessagePage,
  toThread,
  toThreadPage,
} from '@/feature/community/messenger/records';
import type {
  AttachmentPage,
  AttachmentType,
  ComposeRequest,
  LinkInfo,
  MessageId,
  MessagePage,
  MessageSubject,
  MessengerMessage,
  ReplyRequest,
  ReportReason,
  ThreadInfo,
  ThreadKind,
  ThreadPage,
  ThreadType,
  UnreadCount,
  WorkoutStatusPage,
  WorkoutStatusType,
} from '@/feature/community/messenger/types';

/** The user's own threads in a view, or those with one client. */
export type ThreadsRequest = { userID: number; view: string; start: number; count: number; clientID?: number };
/** The thread between the user and these recipients, or one that is known. */
export type ThreadRequest =
  { recipients: number[]; userID: number; view: 'userList' } | { threadID: number; userID: number; view: 'threadID' };
export type SearchRequest = { userID: number; start: number; count: number; searchTerm: string; view: string };
export type AttachmentsRequest = { threadID: number; attachmentType: AttachmentType; start: number; count: number };

/** The server's operations on conversations. `userID` is always the signed-in user. */
export class MessengerService {
  constructor(private readonly service: RequestService) {}

  private ask<Answer = unknown>(url: string, body: object) {
    return this.service.fetch$<Answer>({ url, body }).pipe(map(({ data }) => data));
  }

  // Threads

  getThreads(request: ThreadsRequest) {
    return this.ask<ThreadPage>(paths.getThreads, request).pipe(map(toThreadPage));
  }
  /** Without a `thread` when there is none. */
  getThread(request: ThreadRequest) {
    return this.ask<{ thread?: ThreadInfo }>(paths.getThread, request).pipe(
      map(({ thread }) => ({ thread: thread && toThread(thread) })),
    );
  }
  searchThreads(request: SearchRequest) {
    return this.ask<ThreadPage>(paths.searchThreads, request).pipe(map(toThreadPage));
  }
  getUnreadCount(userID: number, kind: ThreadKind) {
    return this.ask<Partial<UnreadCount>>(paths.getUnreadCount, { userID, kind });
  }
  createThread(recipients: number[], userID: number, subject?: MessageSubject, threadType?: ThreadType) {
    return this.ask<{ threadsID?: number }>(paths.createThread, { recipients, userID, subject, threadType });
  }
  setStatus(threadID: number, status: 'unread') {
    return this.ask(paths.setStatus, { threadID, status });
  }
  setArchive(threadID: number, isArchived: boolean) {
    return this.ask(paths.setArchive, { threadID, isArchived });
  }
  /** The user has read the thread up to now. */
  setLastVisitedTime(request: { threadID: number; userID: number }) {
    return this.ask(paths.setLastVisitedTime, request);
  }
  getAttachments(request: AttachmentsRequest) {
    return this.ask<AttachmentPage>(paths.getAttachments, request).pipe(map(toAttachmentPage));
  }

  // Messages

  /** A page counted from the newest message. */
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
  reply(request: ReplyRequest) {
    return this.ask<{ messageID: number; linkInfo?: LinkInfo }>(paths.reply, request);
  }
  /** A first message. It may reach threads that are there. */
  sendMessage(request: ComposeRequest) {
    return this.ask<{ threadIDs?: number[] }>(paths.sendMessage, request);
  }
  sendMassMessage(request: ComposeRequest) {
    return this.ask(paths.sendMassMessage, request);
  }
  editMessage(messageID: MessageId, body: string) {
    return this.ask<{ linkInfo?: LinkInfo }>(paths.editMessage, { messageID, body });
  }
  deleteMessage(messageID: MessageId) {
    return this.ask(paths.deleteMessage, { messageID });
  }
  reportMessage(request: { messageID: MessageId; reason: ReportReason }) {
    return this.ask(paths.reportMessage, request);
  }
  messageReact(messageID: MessageId, reaction: string) {
    return this.ask<{ reactionID: number }>(paths.messageReact, { messageID, reaction });
  }
  deleteReaction(reactionID: number) {
    return this.ask(paths.deleteReaction, { reactionID });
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
