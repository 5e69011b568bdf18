import type { ClientListUser, UserProfile } from '@/common/user/types';

// Constants

/** The number of threads on the first page of a list. */
export const COUNT = 50;

/** The name under which the app keeps the entries of the form for a new message. */
export const NEW_MESSAGE = 'newMessage';

export const ThreadType = {
  NewMessageCompose: 'newMessageCompose',
  SimpleMessage: 'simpleMessage',
  GroupMessage: 'groupMessage',
  /** A private thread. */
  MainThread: 'mainThread',
  Comment: 'comment',
  OtherThread: 'otherThread',
  UserGroupThread: 'userGroupThread',
} as const;
export type ThreadType = (typeof ThreadType)[keyof typeof ThreadType];

/** How a message is displayed. Two of the values are misspelt, because the server's reports use them in this form. */
export const MessengerMessageType = {
  image: 'image',
  video: 'video',
  voice: 'voice',
  file: 'file',
  wod: 'wod',
  product: 'poduct',
  appointment: 'appontment',
  autopost: 'autopost',
  linkPreview: 'linkPreview',
  text: 'text',
} as const;
export type MessengerMessageType = (typeof MessengerMessageType)[keyof typeof MessengerMessageType];

/** The two ways to send a message to several clients: to each of them separately, or in one conversation with all of them. */
export const MessageSendType = { Single: 'single', Group: 'group' } as const;
export type MessageSendType = (typeof MessageSendType)[keyof typeof MessageSendType];

export const MessageSubjects = { main: 'Main PM', group: 'Group PM' } as const;
export type MessageSubject = (typeof MessageSubjects)[keyof typeof MessageSubjects];

export const ReportReason = {
  Spam: 'spam',
  Nudity: 'nudity',
  HateSpeech: 'hateSpeech',
  Violence: 'violence',
  Bullying: 'bullying',
  FalseInformation: 'falseInformation',
  Other: 'other',
} as const;
export type ReportReason = (typeof ReportReason)[keyof typeof ReportReason];

/** The types of attachments that a thread's side panel lists. */
export const attachmentTypes = { workout: 'workout', file: 'file' } as const;
export type AttachmentType = keyof typeof attachmentTypes;

/** Which unread messages are counted: those in private threads, in groups, or in both. */
export type ThreadKind = 'normal' | 'userGroup' | 'all';

/** The list of threads that a trainer sees. */
export const ThreadsView = { Inbox: 'inbox', Archived: 'archived' } as const;
export type ThreadsView = (typeof ThreadsView)[keyof typeof ThreadsView];

// Records in the server's format

/** The server's id, or a text that the app has created until the server has stored the message. */
export type MessageId = number | string;
export type AttachmentId = number | string;

export type MessengerUser = Pick<
  UserProfile,
  'firstName' | 'lastName' | 'profileIconUrl' | 'type' | 'profileName' | 'role'
> & { id: number; userID?: number };

export type ThreadInfo<User = MessengerUser> = {
  threadID: number;
  threadType?: ThreadType;
  /** All users in the thread except the signed-in one. */
  ccUsers?: User[];
  subject?: string;
  /** A short excerpt of the latest message. */
  excerpt?: string;
  /** The time in UTC. */
  lastSentTime?: string;
  totalUnreadMessages?: number;
  archived?: boolean;
};
export type ThreadPage = { threads: ThreadInfo[]; total: number };

export type MessageAttachment = {
  id: AttachmentId;
  contentType?: string;
  fileName?: string;
  /** Missing until the server has the file. */
  fileToken?: string;
  /** Only for files that were sent from this device. */
  localFilePath?: string;
  localThumbFilePath?: string;
  metaData?: {
    image?: { width: number; height: number; MD5?: string | null };
    /** Photos that were sent together have the same `uploadIdentifier`. `duration` is in seconds. */
    detailInfo?: { uploadIdentifier?: string; duration?: number };
  };
};

export type MessageReaction<User = MessengerUser> = { id: number; reaction: string; user: User };

/** A product that is for sale. Amounts are in the currency's smallest unit. */
export type PlanInfo = {
  planID: number;
  name?: string;
  currency?: string;
  amount?: number;
  planType?: string;
  interval?: number;
  intervalType?: string;
  description?: string;
  imageID?: number | null;
  isActive?: boolean;
  /** "core", "addon", or "session" for packs of sessions. */
  productType?: string;
  /** The address of the payment page. */
  paymentLink?: string | null;
  sessionPacks?: SessionPack[];
  [field: string]: unknown;
};
export type SessionPack = { planSessionID: number; sessionCount: number; amount: number };
/** A discount, as an amount or in percent. */
export type CouponInfo = { couponID: string; amountOff?: number; percentOff?: number; [field: string]: unknown };
export type ProductInfo<Plan = PlanInfo, Coupon = CouponInfo> = {
  planID: number;
  couponID?: string | null;
  detail?: { planDetail?: Plan | null; couponDetail?: Coupon | null };
};
export type WorkoutInfo = { workoutID: number; dailyWorkoutID?: number; [field: string]: unknown };
export type AppointmentInfo = {
  appointmentTypeID: number;
  detail?: { name?: string; duration?: number; isVirtual?: boolean; isActive?: boolean };
};
/** An appointment in the booking system of a club. */
export type ExternalAppointmentInfo = {
  externalAppointmentTypeID?: number | string;
  externalApplicationID?: number | string;
  eventLevelID?: number | string;
  externalTrainerID?: number | string;
  detail?: AppointmentInfo['detail'];
};
export type LinkInfo = { title?: string; description?: string; imageUrl?: string; url?: string };
export type AutoPostInfo = {
  personalBest?: boolean;
  milestoneWorkout?: boolean;
  milestoneStreak?: boolean;
  hitGoal?: boolean;
};

/** The fields of a message that are the same on the server and in the store. */
type MessageBase = {
  messageID: MessageId;
  /** The thread that contains the message. */
  parentThreadId?: number;
  type?: string;
  /** The origin of the message: "user", or "activity" for an automatic post. */
  source?: string;
  /** The time in UTC. */
  sentTime: string;
  body?: string;
  linkInfo?: LinkInfo | null;
  autoPostInfo?: AutoPostInfo | null;
  externalAppointmentInfo?: ExternalAppointmentInfo | null;
  appearRoom?: string | null;
};
export type MessengerMessage = MessageBase & {
  sender?: MessengerUser;
  attachment?: MessageAttachment | null;
  productInfo?: ProductInfo | null;
  workoutInfo?: WorkoutInfo | null;
  appointmentInfo?: AppointmentInfo | null;
  reactions?: MessageReaction[];
};
/** A page of messages, oldest first. */
export type MessagePage = { messages?: MessengerMessage[]; total?: number };

/** Users who have started or finished a shared workout. */
export type WorkoutStatusType = 'started' | 'finished';
export type WorkoutStatusPage<User = MessengerUser> = { users: User[]; total: number; [field: string]: unknown };

export type UnreadCount = { unread: boolean; count: number };

/** A workout or file that was shared in a thread, with its message. */
export type ThreadAttachment = {
  messageAttachmentID: number;
  title?: string;
  attachedDate?: string;
  message: Pick<MessengerMessage, 'messageID' | 'sender' | 'attachment' | 'workoutInfo'>;
};
export type AttachmentPage = { attachments: ThreadAttachment[]; total: number };

/** A photo, video or document that is about to be sent. */
export type MediaData = {
  /** A MIME type. */
  fileType: string;
  fileName: string;
  uri: string;
  path?: string;
  /** A local picture for the preview. */
  previewUri?: string;
  width: number;
  height: number;
  /** Only for videos. */
  thumbnail?: { uri: string; fileName: string; fileType: string; width: number; height: number };
  [further: string]: unknown;
};
/** A workout template that the user has selected to share it. */
export type WorkoutMedia = { fileType: 'wod'; workoutId: number };
export type MediaKind = 'photo' | 'file' | 'video';
export type MassMessage = { recipients: number[]; conversationType: MessageSendType };

/** The request for a message without a file. */
export type ReplyRequest = {
  threadID: number;
  body: string;
  type: 'text';
  workoutInfo?: { workoutID: number };
  productInfo?: { planID: number; couponID?: string | null };
  appointmentInfo?: { appointmentTypeID: number };
  externalAppointmentInfo?: ExternalAppointmentInfo;
};
/** The request for a new message without a thread. */
export type ComposeRequest = Omit<ReplyRequest, 'threadID'> & {
  userID: number;
  recipients: number[];
  subject: string;
  threadType: ThreadType;
  conversationType: MessageSendType;
};

/** A recipient of a new message. */
export type SelectedClient = { id: number; firstName?: string; lastName?: string; profileIconUrl?: string };

// Records and state in the store

/** A thread in the store. It contains the ids of users, who are stored separately. */
export type StoredThread = ThreadInfo<number>;
export type StoredMessage = MessageBase & {
  parentThreadId: number;
  /** Only for messages from this device: the id that the message had before the server gave it one. */
  localId?: MessageId;
  sender?: number;
  attachment?: AttachmentId | null;
  productInfo?: ProductInfo<number, string> | null;
  /** The id of the shared workout, which is stored separately. */
  workoutInfo?: number | null;
  /** The user's own copy of the shared workout. If two messages share the same workout, each has its own copy. */
  dailyWorkoutID?: number;
  appointmentInfo?: number | null;
  reactions: number[];
};
export type StoredReaction = MessageReaction<number>;

/**
 * The messages of the opened threads. Each message is stored once. The list of a thread begins with the oldest message. Unsent
 * messages are in the list with a local id, which is a text, and aren't counted in `total`.
 */
export type MessagesState = {
  thread: Record<number, { messages: MessageId[]; total: number }>;
  message: Record<MessageId, StoredMessage>;
  user: Record<number, MessengerUser>;
  reaction: Record<number, StoredReaction>;
  attachment: Record<AttachmentId, MessageAttachment>;
  workoutInfo: Record<number, WorkoutInfo>;
  planInfo: Record<number, PlanInfo>;
  couponInfo: Record<string, CouponInfo>;
  appointmentInfo: Record<number, AppointmentInfo>;
};

export type ThreadsState = {
  user: Record<number, MessengerUser>;
  /** All threads that were loaded, in lists or separately. */
  threads: Record<number, StoredThread>;
  /**
   * The number of threads in the signed-in user's list, including those that aren't loaded. `null` until it has been loaded.
   */
  total: number | null;
  /** The ids of the signed-in user's loaded threads, in the server's order. */
  allThreadIds: number[];
  /** The threads that a trainer and a client have in common, by the client's id. */
  clientThreadsIds: Record<number, { list: number[]; total: number }>;
  /** The unread messages in all threads except those of groups. */
  totalThreadsUnreadCount: UnreadCount;
  view: ThreadsView;
};

/**
 * The progress of sending messages. The keys are the ids that the messages had when they were sent, also after the server has
 * given them new ones.
 */
export type SendingState = {
  sendingMessageInThread: Record<number, boolean>;
  /** The state of each message that is being sent. `fileUploadFailed` is the id of the failed item in the upload queue. */
  messages: Record<MessageId, { sending?: boolean; sendFailed?: boolean; fileUploadFailed?: number }>;
};

export type EditState = {
  /** The edited messages, until the server has accepted them. */
  messages: Record<MessageId, StoredMessage>;
  editFailed: Record<MessageId, true>;
};

/** The file of a voice message that isn't sent yet, and its length in milliseconds. */
export type Recording = { recording: string; duration: number };

/** The unsent text or voice message in a thread. */
export type Draft = {
  text: string;
  voice?: Recording;
  /** The message that the user is editing, and its new text. */
  edit?: { messageId: MessageId; text: string };
};

export type ListProgress = { loading: boolean; loadingMore: boolean };

export type Place = { messageId: MessageId; newest: MessageId };

/** The state of the messenger. Its own epics change it, and so do other features that send messages. */
export type MessengerState = {
  messages: MessagesState;
  threads: ThreadsState;
  sending: SendingState;
  edit: EditState;
  /** Unsent texts and voice messages, by the thread's id. */
  drafts: Record<number, Draft>;
  progress: {
    openFileProgress: Record<AttachmentId, boolean>;
    appendMessages: Record<number, boolean>;
    loadMessagesProgress: Record<number, boolean>;
    pickMediaFileProgress: Record<number, boolean>;
  };
  /** The users who have started or finished a shared workout, by the message's id. Only contains the last loaded page. */
  wodStatus: Record<WorkoutStatusType, Record<MessageId, WorkoutStatusPage<number>>> & {
    user: Record<number, MessengerUser>;
  };
  /**
   * Where the user was in a thread when they left it, if they had scrolled up. `newest` was the newest message at that time.
   */
  places: Record<number, Place>;
  /** The newest known message of each thread. */
  lastMessage: { byThreadId: Record<number, MessageId> };
  error: {
    loadMessagesError: Record<number, true>;
    trainerThreadsError: boolean;
    clientPrivateThreadsError: boolean;
    threadNotFoundError: Record<number, true>;
  };
  newMessageCompose: {
    /** The recipients, in the order in which the user has selected them. Nobody is selected twice. */
    selectedClients: SelectedClient[];
    sendType: MessageSendType;
    /** The unsent text. */
    text?: string;
    voice?: Recording;
    /** The existing thread with the selected clients. */
    selectedThreadId?: number;
    findThreadProgress: boolean;
    /** The progress of sending the message. `undefined` while the user is writing it. */
    sending?: 'inProgress' | 'failed';
    /** True if `sending` describes an offer (such as a product) or a file, and the text isn't sent yet. */
    isTextUnsent?: boolean;
    /**
     * The clients who have already received the message, while it is being sent to others. If sending fails, they are removed
     * from the recipients, so that another try doesn't reach them twice.
     */
    reached?: number[];
  };
  threadListProgress: { trainerView: ListProgress; clientView: Record<number, ListProgress> };
};

/**
 * The videos that are being saved on the device, by the id of the attachment. They are removed when the download ends or fails.
 */
export type DownloadsState = Record<AttachmentId, Download>;
export type Download = {
  id: AttachmentId;
  /** Between 0 and 1. */
  progress: number;
  /** In bytes, like `total`. */
  received?: number;
  total?: number;
};

/** The workouts and files in the side panel. */
export type MessengerSidePanelState = {
  attachments: {
    attachment: Record<number, ThreadAttachment>;
    wodByThread: Record<number, { total: number; attachments: number[] }>;
    filesByThread: Record<number, { total: number; attachments: number[] }>;
  };
  progress: {
    wodProgress: { inProgress: boolean; appendProgress: boolean };
    filesProgress: { inProgress: boolean; appendProgress: boolean };
  };
};

/** The results of a trainer's search in the threads. Emptied when the search ends. */
export type MessengerSearchState = {
  search: {
    threads: Record<number, StoredThread>;
    user: Record<number, MessengerUser>;
    /** The ids of the found threads, in the server's order. */
    searchThreadsIds: number[];
    /** The number of results on the server. */
    total: number;
  };
  progress: { searchThreadProgress: boolean; searchThreadAppendProgress: boolean };
  error: { searchThreadsError: boolean };
};

/** The results of the current search for people. All screens with such a search share this state. */
export type ClientPickerState = {
  /** Somebody may be in the list twice if a page was loaded twice. */
  clients: ClientListUser[];
  /** True while the first page is loading. */
  inProgress: boolean;
  /** The last search term. */
  search: string;
  /** The number of results on the server. */
  total: number;
  hasFailed: boolean;
};

declare module '@/core/store/state' {
  interface RootState {
    clientPicker: ClientPickerState;
    messengerV4: MessengerState;
    messengerSearch: MessengerSearchState;
    downloads: DownloadsState;
    messengerSidePanel: MessengerSidePanelState;
  }
}

declare module '@/common/navigation/types' {
  interface ScreenParams {
    MessengerThreadV4: { threadId: number };
    GroupThreadV4: { threadId: number; groupId: number };
    MessengerSidePanelTrainer: { groupID: number; threadID: number };
    MessengerSidePanelClient: { groupID: number; threadID: number };
    FilesScreen: { threadID: number };
    ImportWodScreen: { threadId: number };
    CommentFileScreen: { threadId?: number; mediaData?: MediaData | WorkoutMedia; multipleMediaData?: MediaData[] };
  }
}
