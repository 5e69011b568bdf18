import { ROLE } from '@/feature/community/groups/components/members/types';
import { PERMISSION, type UserGroup } from '@/feature/community/groups/types';

/** A group of more members than this is a large one, which gets no auto-posts. */
export const LARGE_GROUP_LIMIT = 200;
/** At this size nobody joins any more. */
export const GROUP_MAX_LIMIT = 999;

/** The longest name, as the server takes it. */
const MAX_NAME = 100;
export const isGroupName = (name: string) => name.trim() !== '' && name.length <= MAX_NAME;

/** Does the signed-in user lead the group? */
export const isGroupAdmin = (group?: UserGroup) => group?.role === ROLE.ADMIN;
export const masterProgramName = (group?: UserGroup) => group?.masterProgram?.name ?? '';
/** May the signed-in user write in the group? Nobody can before it is loaded. */
export const postPermission = (group: UserGroup | undefined, isTrainer: boolean) =>
  group !== undefined && (isTrainer || group.permission?.post !== PERMISSION.TRAINER);

/** What `added` new members would make of a group of this size. */
export const growthOf = (members: number, added: number) => {
  const total = members + added;
  return { isLarge: members <= LARGE_GROUP_LIMIT && total > LARGE_GROUP_LIMIT, total };
};
