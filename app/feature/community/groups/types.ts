import { SubscribeType } from '@/common/programs/types';
import type { FetchStatus } from '@/core/requests/fetchStatus';
import type { Recent } from '@/core/requests/recent';
import type { GroupMember, GroupRole } from '@/feature/community/groups/components/members/types';

/** The purpose of a group. Groups that are created in the app are training groups. */
export const UserGroupType = {
  TrainingGroup: 'trainingGroup',
  FitnessCommunity: 'fitnessCommunity',
  NutritionCommunity: 'nutritionCommunity',
  Custom: 'custom',
} as const;
export type UserGroupType = (typeof UserGroupType)[keyof typeof UserGroupType];

/** The users who can post, and the name of the setting that lets clients post voice messages. */
export const PERMISSION = {
  ANYONE: 'anyone',
  TRAINER: 'trainer',
  CLIENT_CAN_POST_VOICE_MSG: 'clientCanPostVoiceMessage',
} as const;
export type PostPermission = typeof PERMISSION.ANYONE | typeof PERMISSION.TRAINER;

/** The two ways in which members follow a group's program: as their core program or as an additional one. */
export const SUBSCRIBE_TYPE = { CORE: SubscribeType.Core, ADDON: SubscribeType.Addon } as const;

/** The activities of clients that are posted to the group automatically. */
export const AUTO_POST_TYPES = {
  WORKOUT: 'workout',
  /** All other training. It has no switch of its own, but changes together with `WORKOUT`. */
  ACTIVITY: 'activity',
  CARDIO: 'cardio',
  NUTRITION: 'nutritionGoal',
  GOAL: 'fitnessGoal',
  HABIT: 'habitStreak',
} as const;
export type AutoPostType = (typeof AUTO_POST_TYPES)[keyof typeof AUTO_POST_TYPES];

/** Which posts of a group a member gets notifications for. */
export const GROUP_NOTIFICATION = { ALL: 'all', MENTIONS: 'mentions', NONE: 'none' } as const;

export type GroupPermission = {
  post: PostPermission;
  voiceMessagePermissions: { clientCanPostVoiceMessage: boolean; nonLeaderCanPostVoiceMessage: boolean };
};

/** The program that the members follow. An empty record if there is none. */
export type GroupProgram = {
  enabled?: boolean;
  /** `duration` is in days. It is missing if the program has no end. */
  program?: { id: number; name?: string; duration?: number };
  startType?: 'specificDate';
  /** The date on which the program starts, as "YYYY-MM-DD". */
  startDate?: string;
  subscribeType?: SubscribeType;
};
export type GroupAddons = { masterProgram?: GroupProgram } & { [Type in AutoPostType]?: { enabled?: boolean } };
/** The settings that a leader has chosen for a group. */
export type GroupAddonsEntry = { id: number; addons?: GroupAddons; permission?: GroupPermission };

/** A group of users who share one conversation. */
export type UserGroup = {
  id: number;
  name: string;
  /** The key of an icon in `groupIcons.ts`, such as "ql-emoji-lion". */
  icon?: string;
  type?: UserGroupType;
  permission?: GroupPermission;
  threadID?: number;
  /** The time of the last message, in UTC. */
  lastSentTime?: string;
  unread: boolean;
  totalUnreadMessages: number;
  isCurrentUserInGroup: boolean;
  numberOfUsers: number;
  /** The signed-in user's role in the group. */
  role?: GroupRole;
  masterProgram?: { id: number; name?: string };
};

export type GroupMembers = { users: GroupMember[]; total: number };

/** The unread messages in all group threads together, as counted by the server. */
type UnreadRecord = { unread: boolean; count: number };

/** The groups that the signed-in user can see, and the members and settings of the groups that they have opened. */
export type UserGroupsState = {
  /** Groups with unread messages come first, then those with the latest message. */
  data: UserGroup[];
  /** True once the list has been loaded. Before that, an empty list doesn't mean that there are no groups. */
  isKnown: boolean;
  /** The status of the list of groups. */
  fetchStatus: FetchStatus;
  /** The id of the group whose settings were requested last. */
  addonsGroupID?: number;
  /** The settings of each group by its id, as they were last loaded. */
  groupAddons: Record<number, GroupAddonsEntry>;
  /** True while the settings of the group `addonsGroupID` are being loaded. */
  inProgress: boolean;
  /** By group: true while the group, its settings or a member's role are being saved. */
  isSaving: Record<number, boolean>;
  totalUnreadCount: UnreadRecord | 0;
  userFetchingInProgress: boolean;
  /** True if the trainer has collapsed the section with their groups. */
  groupListCollapsed: boolean;
  /** The id of the group whose members were requested last. */
  userListGroupID?: number;
  /** The members of the groups that were opened last. */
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
    /** `threadId` and `threadName` are the group's id and name. */
    GroupAddNewMembers: { threadId: number; threadName: string };
    GroupSettings: { groupID: number; isAdmin: boolean };
    SubscribeToProgram: { groupID: number; title?: string };
    SubscribeAsScreen: { groupID: number };
    EditProgramStartDate: { groupID: number };
  }
}
