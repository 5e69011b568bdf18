import type { ClientListUser, UserProfile } from '@/common/user/types';

// Fixed values

/** Threads on the first page of a list. */
export const COUNT = 50;

/** The first message to clients who are chosen for it, as the form that it is. */
export const NEW_MESSAGE = 'newMessage';

export const ThreadType = {
  NewMessageCompose: 'newMessageCompose',
  SimpleMessage: 'simpleMessage',
  GroupMessage: 'groupMessage',
  /** A private one. */
  MainThread: 'mainThread',
  Comment: 'comment',
  OtherThread: 'otherThread',
  UserGroupThread: 'userGroupThread',
} as const;
export type ThreadType = (typeof ThreadType)[keyof typeof ThreadType];

/** What a message is shown as. Two of the values are misspelt, as the server's reports know them. */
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

/** Of a message to several clients: each gets it alone, or all in one thread. */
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

/** What of a thread its side panel lists. */
export const attachmentTypes = { workout: 'workout', file: 'file' } as const;
export type AttachmentType = keyof typeof attachmentTypes;

/** Which threads are counted: those of single users, those of groups, or both. */
export type ThreadKind = 'normal' | 'userGroup' | 'all';

/** Which of their threads a trainer looks at. */
export const ThreadsView = { Inbox: 'inbox', Archived: 'archived' } as const;
export type ThreadsView = (typeof ThreadsView)[keyof typeof ThreadsView];

// Records, as the server sends them

/** The server's id; before there is one, a text that the app has made up. */
export type MessageId = number | string;
export type AttachmentId = number | string;

export type MessengerUser = Pick<
  UserProfile,
  'firstName' | 'lastName' | 'profileIconUrl' | 'type' | 'profileName' | 'role'
> & { id: number; userID?: number };

export type ThreadInfo<User = MessengerUser> = {
  threadID: number;
  threadType?: ThreadType;
  /** Everyone but the signed-in user. */
  ccUsers?: User[];
  subject?: string;
  /** Of the latest message. */
  excerpt?: string;
  /** In UTC. */
  lastSentTime?: string;
  totalUnreadMessages?: number;
  archived?: boolean;
};
export type ThreadPage = { threads: ThreadInfo[]; total: number };

export type MessageAttachment = {
  id: AttachmentId;
  contentType?: string;
  fileName?: string;
  /** There once the server has the file. */
  fileToken?: string;
  /** Of a file that was sent from this device. */
  localFilePath?: string;
  localThumbFilePath?: string;
  metaData?: {
    image?: { width: number; height: number; MD5?: string | null };
    /** Photos that were sent in one go share an `uploadIdentifier`. The duration is in seconds. */
    detailInfo?: { uploadIdentifier?: string; duration?: number };
  };
};

export type MessageReaction<User = MessengerUser> = { id: number; reaction: string; user: User };

/** A product that is offered. Amounts are in the currency's smallest unit. */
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
  /** Where the product is paid for. */
  paymentLink?: string | null;
  sessionPacks?: SessionPack[];
  [field: string]: unknown;
};
export type SessionPack = { planSessionID: number; sessionCount: number; amount: number };
/** Takes an amount off a price, or a share of it. */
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
/** An appointment of a partner's system. */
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

/** What the server and the store call the same in a message. */
type MessageBase = {
  messageID: MessageId;
  /** The thread that lists it. */
  parentThreadId?: number;
  type?: string;
  /** "user", or "activity" for what was posted automatically. */
  source?: string;
  /** In UTC. */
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
/** Oldest first. */
export type MessagePage = { messages?: MessengerMessage[]; total?: number };

/** Who began a shared workout, or finished it. */
export type WorkoutStatusType = 'started' | 'finished';
export type WorkoutStatusPage<User = MessengerUser> = { users: User[]; total: number; [field: string]: unknown };

export type UnreadCount = { unread: boolean; count: number };

/** One workout or file of a thread, with the message that carries it. */
export type ThreadAttachment = {
  messageAttachmentID: number;
  title?: string;
  attachedDate?: string;
  message: Pick<MessengerMessage, 'messageID' | 'sender' | 'attachment' | 'workoutInfo'>;
};
export type AttachmentPage = { attachments: ThreadAttachment[]; total: number };

/** A photo, video or document that is on its way into a thread. */
export type MediaData = {
  /** A MIME type. */
  fileType: string;
  fileName: string;
  uri: string;
  path?: string;
  /** A local picture that stands for it. */
  previewUri?: string;
  width: number;
  height: number;
  /** Of a video. */
  thumbnail?: { uri: string; fileName: string; fileType: string; width: number; height: number };
  [further: string]: unknown;
};
/** One that was chosen among the master workouts. */
export type WorkoutMedia = { fileType: 'wod'; workoutId: number };
export type MediaKind = 'photo' | 'file' | 'video';
export type MassMessage = { recipients: number[]; conversationType: MessageSendType };

/** What the server is sent of a message without a file. */
export type ReplyRequest = {
  threadID: number;
  body: string;
  type: 'text';
  workoutInfo?: { workoutID: number };
  productInfo?: { planID: number; couponID?: string | null };
  appointmentInfo?: { appointmentTypeID: number };
  externalAppointmentInfo?: ExternalAppointmentInfo;
};
/** The same for a first message. */
export type ComposeRequest = Omit<ReplyRequest, 'threadID'> & {
  userID: number;
  recipients: number[];
  subject: string;
  threadType: ThreadType;
  conversationType: MessageSendType;
};

/** Somebody to whom a new message goes. */
export type SelectedClient = { id: number; firstName?: string; lastName?: string; profileIconUrl?: string };

// Store

/** Users stand in a table of their own, and here by their ids. */
export type StoredThread = ThreadInfo<number>;
export type StoredMessage = MessageBase & {
  parentThreadId: number;
  /** Of a message that was sent from here: the id that it had until the server gave it another. */
  localId?: MessageId;
  sender?: number;
  attachment?: AttachmentId | null;
  productInfo?: ProductInfo<number, string> | null;
  /** The workout's id. */
  workoutInfo?: number | null;
  /** The reader's own copy of the shared workout: two messages that share one workout have two. */
  dailyWorkoutID?: number;
  appointmentInfo?: number | null;
  reactions: number[];
};
export type StoredReaction = MessageReaction<number>;

/**
 * The messages of the threads that were opened, each once. A thread lists them oldest first; what the app has not got
 * through yet stands there under its own id, which is a text, and is not counted in `total`.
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
  /** Every thread that a list or a look-up has brought. */
  threads: Record<number, StoredThread>;
  /** Of the signed-in user's list, once it is known. */
  total: number | null;
  /** The signed-in user's list, in the server's order. */
  allThreadIds: number[];
  /** What a trainer and one client are both in, by the client. */
  clientThreadsIds: Record<number, { list: number[]; total: number }>;
  /** Of all threads but those of groups. */
  totalThreadsUnreadCount: UnreadCount;
  view: ThreadsView;
};

/** By the id that a message had when it was sent, also after the server has given it another. */
export type SendingState = {
  sendingMessageInThread: Record<number, boolean>;
  /** `fileUploadFailed` names the item of the upload queue. */
  messages: Record<MessageId, { sending?: boolean; sendFailed?: boolean; fileUploadFailed?: number }>;
};

export type EditState = {
  /** What a message is to say, until the server has it. */
  messages: Record<MessageId, StoredMessage>;
  editFailed: Record<MessageId, true>;
};

/** A voice message before it is sent: its file, and how many milliseconds it takes. */
export type Recording = { recording: string; duration: number };

/** What was being written in a thread, or said. */
export type Draft = {
  text: string;
  voice?: Recording;
  /** A message of the thread that is being changed, and what it is to say. */
  edit?: { messageId: MessageId; text: string };
};

export type ListProgress = { loading: boolean; loadingMore: boolean };

export type Place = { messageId: MessageId; newest: MessageId };

/** Filled by the messenger's epics, and by those of whoever sends messages. */
export type MessengerState = {
  messages: MessagesState;
  threads: ThreadsState;
  sending: SendingState;
  edit: EditState;
  /** By thread. Who has sent everything has none. */
  drafts: Record<number, Draft>;
  progress: {
    openFileProgress: Record<AttachmentId, boolean>;
    appendMessages: Record<number, boolean>;
    loadMessagesProgress: Record<number, boolean>;
    pickMediaFileProgress: Record<number, boolean>;
  };
  /** By message, the last page of each status. */
  wodStatus: Record<WorkoutStatusType, Record<MessageId, WorkoutStatusPage<number>>> & {
    user: Record<number, MessengerUser>;
  };
  /** Where the reader has left the threads that they had scrolled up in: at this message, when that one was the newest. */
  places: Record<number, Place>;
  /** The newest message that is known of each thread. */
  lastMessage: { byThreadId: Record<number, MessageId> };
  error: {
    loadMessagesError: Record<number, true>;
    trainerThreadsError: boolean;
    clientPrivateThreadsError: boolean;
    threadNotFoundError: Record<number, true>;
  };
  newMessageCompose: {
    /** In the order in which they were chosen, nobody twice. */
    selectedClients: SelectedClient[];
    sendType: MessageSendType;
    /** What is written to them. */
    text?: string;
    voice?: Recording;
    /** The thread that they already have with the user. */
    selectedThreadId?: number;
    findThreadProgress: boolean;
    /** Of the message: nothing as long as it is being written. */
    sending?: 'inProgress' | 'failed';
    /** That was about an offer or a file, and the text beside it is still being written. */
    isTextUnsent?: boolean;
    /** Who has it already while it is on its way to others. Should it fail, it is no longer for them. */
    reached?: number[];
  };
  threadListProgress: { trainerView: ListProgress; clientView: Record<number, ListProgress> };
};

/** Videos that are being saved on the device, by attachment: there from the first report until the end, good or bad. */
export type DownloadsState = Record<AttachmentId, Download>;
export type Download = {
  id: AttachmentId;
  /** From 0 to 1. */
  progress: number;
  /** In bytes. */
  received?: number;
  total?: number;
};

/** The workouts and files that the side panel lists. */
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

/** What a trainer's search in the threads has found. Emptied when the search is. */
export type MessengerSearchState = {
  search: {
    threads: Record<number, StoredThread>;
    user: Record<number, MessengerUser>;
    /** In the server's order. */
    searchThreadsIds: number[];
    /** How many the server has found. */
    total: number;
  };
  progress: { searchThreadProgress: boolean; searchThreadAppendProgress: boolean };
  error: { searchThreadsError: boolean };
};

/** People found by their names, as far as they were asked for. Whoever searches next finds it empty. */
export type ClientPickerState = {
  /** A page that was asked for twice may have brought somebody twice. */
  clients: ClientListUser[];
  /** The first page is on its way. */
  inProgress: boolean;
  /** The name that was searched last. */
  search: string;
  /** How many there are on the server. */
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
