import { ROLE } from '@/feature/community/groups/components/members/types';
import { PERMISSION, type UserGroup } from '@/feature/community/groups/types';

/** A group with more members than this is a large one, which gets no automatic posts. */
export const LARGE_GROUP_LIMIT = 200;
/** A group with this many members can't get new ones. */
export const GROUP_MAX_LIMIT = 999;

/** The longest name that the server accepts. */
const MAX_NAME = 100;
export const isGroupName = (name: string) => name.trim() !== '' && name.length <= MAX_NAME;

/** True if the signed-in user leads the group. */
export const isGroupAdmin = (group?: UserGroup) => group?.role === ROLE.ADMIN;
export const masterProgramName = (group?: UserGroup) => group?.masterProgram?.name ?? '';
/** True if the signed-in user can post in the group. Nobody can post before the group has been loaded. */
export const postPermission = (group: UserGroup | undefined, isTrainer: boolean) =>
  group !== undefined && (isTrainer || group.permission?.post !== PERMISSION.TRAINER);

/** Returns the size of a group after it gets new members, and whether this makes it a large group. */
export const growthOf = (members: number, added: number) => {
  const total = members + added;
  return { isLarge: members <= LARGE_GROUP_LIMIT && total > LARGE_GROUP_LIMIT, total };
};
