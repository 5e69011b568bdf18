/** What the server tells over the socket, by its wire names. */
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

/** One event. Which fields it has depends on its type. */
export type SocketEvent = {
  type: string;
  threadID?: number;
  messageID?: number;
  /** Who wrote the message. */
  sender?: { id: number };
  /** Of the group whose thread it is. */
  userGroupID?: number;
  /** Who types, or has reacted. */
  user?: { id: number; firstName?: string };
  reactionID?: number;
  reaction?: string;
  /** The reaction that was taken back. */
  messageReactionID?: number;
  /** What an edited message says now. */
  body?: string;
  linkInfo?: { title?: string; description?: string; imageUrl?: string; url?: string };
  /** What was commented on: its id, its kind, and whose it is. */
  attachTo?: number;
  attachType?: string;
  attachUserID?: number;
};
