import { SubscribeType } from '@/common/programs/types';
import type { FetchStatus } from '@/core/requests/fetchStatus';
import type { Recent } from '@/core/requests/recent';
import type { GroupMember, GroupRole } from '@/feature/community/groups/components/members/types';

/** What a group is for. Those made in the app are training groups. */
export const UserGroupType = {
  TrainingGroup: 'trainingGroup',
  FitnessCommunity: 'fitnessCommunity',
  NutritionCommunity: 'nutritionCommunity',
  Custom: 'custom',
} as const;
export type UserGroupType = (typeof UserGroupType)[keyof typeof UserGroupType];

/** Who may post, and the name of the setting that lets clients post voice messages. */
export const PERMISSION = {
  ANYONE: 'anyone',
  TRAINER: 'trainer',
  CLIENT_CAN_POST_VOICE_MSG: 'clientCanPostVoiceMessage',
} as const;
export type PostPermission = typeof PERMISSION.ANYONE | typeof PERMISSION.TRAINER;

/** How the members get the group's program. */
export const SUBSCRIBE_TYPE = { CORE: SubscribeType.Core, ADDON: SubscribeType.Addon } as const;

/** What clients achieve and the group is told of by itself. */
export const AUTO_POST_TYPES = {
  WORKOUT: 'workout',
  /** Every other training; switched with the workouts. */
  ACTIVITY: 'activity',
  CARDIO: 'cardio',
  NUTRITION: 'nutritionGoal',
  GOAL: 'fitnessGoal',
  HABIT: 'habitStreak',
} as const;
export type AutoPostType = (typeof AUTO_POST_TYPES)[keyof typeof AUTO_POST_TYPES];

/** Which of a group's posts notify a member. */
export const GROUP_NOTIFICATION = { ALL: 'all', MENTIONS: 'mentions', NONE: 'none' } as const;

export type GroupPermission = {
  post: PostPermission;
  voiceMessagePermissions: { clientCanPostVoiceMessage: boolean; nonLeaderCanPostVoiceMessage: boolean };
};

/** The program that the members follow. Without fields there is none. */
export type GroupProgram = {
  enabled?: boolean;
  /** Goes on for so many days, if it ends at all. */
  program?: { id: number; name?: string; duration?: number };
  startType?: 'specificDate';
  /** "YYYY-MM-DD" */
  startDate?: string;
  subscribeType?: SubscribeType;
};
export type GroupAddons = { masterProgram?: GroupProgram } & { [Type in AutoPostType]?: { enabled?: boolean } };
/** What a leader has set for a group. */
export type GroupAddonsEntry = { id: number; addons?: GroupAddons; permission?: GroupPermission };

/** Several people who talk in a thread of their own. */
export type UserGroup = {
  id: number;
  name: string;
  /** Key of an icon in `groupIcons.ts`: "ql-emoji-lion". */
  icon?: string;
  type?: UserGroupType;
  permission?: GroupPermission;
  threadID?: number;
  /** When the last message was sent, in UTC. */
  lastSentTime?: string;
  unread: boolean;
  totalUnreadMessages: number;
  isCurrentUserInGroup: boolean;
  numberOfUsers: number;
  /** What the signed-in user is in the group. */
  role?: GroupRole;
  masterProgram?: { id: number; name?: string };
};

export type GroupMembers = { users: GroupMember[]; total: number };

/** The server's count of all group threads together. */
type UnreadRecord = { unread: boolean; count: number };

/** The groups that the signed-in user sees, and the members and settings of the one that is being looked at. */
export type UserGroupsState = {
  /** Those with something unread first, then the latest. */
  data: UserGroup[];
  /** The server has said which groups there are. Without that an empty list isn't none. */
  isKnown: boolean;
  /** Of the groups themselves. */
  fetchStatus: FetchStatus;
  /** Whose add-ons were asked for last. */
  addonsGroupID?: number;
  /** By the group's id, as they were seen last. */
  groupAddons: Record<number, GroupAddonsEntry>;
  /** Add-ons, a role or a group are being asked for or saved. */
  inProgress: boolean;
  totalUnreadCount: UnreadRecord | 0;
  userFetchingInProgress: boolean;
  /** The trainer has folded the section of their groups. */
  groupListCollapsed: boolean;
  /** Whose members were asked for last. */
  userListGroupID?: number;
  /** By group, as they were seen last. */
  recentMembers: Recent<GroupMembers>;
};

declare module '@/core/store/state' {
  interface RootState {
    userGroups: UserGroupsState;
  }
}

declare module '@/common/navigation/types' {
  interface ScreenParams {
    AddGroup: undefined;
    RenameGroup: { id: number; name: string; icon?: string };
    GroupViewMembers: { groupID: number };
    /** The group's id and name. */
    GroupAddNewMembers: { threadId: number; threadName: string };
    GroupSettings: { groupID: number; isAdmin: boolean };
    SubscribeToProgram: { groupID: number; title?: string };
    SubscribeAsScreen: { groupID: number };
    EditProgramStartDate: { groupID: number };
  }
}
