/** The types of events from the server. */
export const EVENT_TYPES = {
  NEW_MESSAGE: 'msg.new',
  TEXT: 'text',
  FILE: 'file',
  MESSAGE_TYPING: 'msg.typing',
  MESSAGE_REACTION: 'msg.reaction',
  MESSAGE_DELETE_REACTION: 'msg.deleteReaction',
  MESSAGE_UPDATE: 'msg.update',
  MESSAGE_DELETE: 'msg.delete',
  UPDATE_THREADS_LIST: 'msg.threadUpdate',
  NOT_NEW: 'not.new',
  NEW_COMMENT: 'comment.new',
  MEAL_PLAN_CHANGED: 'mealPlan.changed',
} as const;

/** An event from the server. Its type decides which fields it has. */
export type SocketEvent = {
  type: string;
  threadID?: number;
  messageID?: number;
  /** The author of the message. */
  sender?: { id: number };
  /** The group that the thread belongs to. */
  userGroupID?: number;
  /** The user who is typing or has reacted. */
  user?: { id: number; firstName?: string };
  reactionID?: number;
  reaction?: string;
  /** The id of the removed reaction. */
  messageReactionID?: number;
  /** The new text of an edited message. */
  body?: string;
  linkInfo?: { title?: string; description?: string; imageUrl?: string; url?: string };
  /** The item with the new comment: its id, its type and its owner's user id. */
  attachTo?: number;
  attachType?: string;
  attachUserID?: number;
};
