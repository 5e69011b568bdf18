/*
 * Answers the app's requests about user groups from `business.userGroups`, a list that the
 * handlers read and change in place. A handler that gets the id of a group first resolves it with
 * `find`, `findSeen` or `findLed`, which differ in whom they let pass, and changes data only after
 * that. A request can fail in two ways: a thrown `Refusal`, or a returned object with a `code` and
 * a `message`. `toAnswer` and `toMember` convert the stored records to what the app receives, as
 * seen by the calling account.
 */
import { StaffRole } from '@/common/user/types';
import { RefusalCode } from '@/core/server/refusalCodes';
import { type GroupMember, type GroupRole, ROLE } from '@/feature/community/groups/components/members/types';
import { userGroupPaths as paths } from '@/feature/community/groups/paths';
import type { GroupAddons, GroupPermission, UserGroup, UserGroupType } from '@/feature/community/groups/types';
import { type Api, type Call, Refusal } from '../api';
import { describeProgram } from '../seed/programs';
import { newGroup, type SandboxGroup } from '../seed/userGroups';

type About<More = unknown> = Call<{ id: number } & More>;

const MOST_MEMBERS = 999;

/**
 * Lookups by id and by name both start here, so a group with another `groupID` gets the same
 * answer as one that doesn't exist.
 */
const groupsOf = ({ business, account }: Call) =>
  business.userGroups.filter(({ groupID }) => groupID === account.groupID);
const isStaff = ({ business, account }: Call) => business.profiles[account.id].type === 'trainer';

const find = (call: About) => {
  const group = groupsOf(call).find(({ id }) => id === call.body.id);
  if (!group) throw new Refusal(404, 'This group is not known', 404);
  return group;
};
/** Finds a group that the user can see. Members and all trainers can. */
const findSeen = (call: About) => {
  const group = find(call);
  if (isStaff(call) || group.members.includes(call.account.id)) return group;
  throw new Refusal(403, 'Only members see this', 403);
};
/** Finds a group that the user can change. Only its leaders, and owners and admins of the business, can. */
const findLed = (call: About) => {
  const group = find(call);
  const { role } = call.business.profiles[call.account.id];
  if (group.leaders.includes(call.account.id) || role === StaffRole.Owner || role === StaffRole.Admin) return group;
  throw new Refusal(403, 'Only leaders change a group', 403);
};
/**
 * Names are compared without case and outer spaces, so " Runners" collides with "runners". `own`
 * is the group that is being renamed. It is skipped, because otherwise saving a new icon under the
 * old name would be refused.
 */
const refuseTakenName = (call: Call<{ name: string }>, own?: SandboxGroup) => {
  const name = call.body.name.trim().toLowerCase();
  if (!groupsOf(call).some((group) => group !== own && group.name.trim().toLowerCase() === name)) return;
  throw new Refusal(406, 'A group of this name exists', RefusalCode.nameTaken);
};

const toAnswer = ({ account }: Call, group: SandboxGroup): UserGroup => {
  const { id, name, icon, type, permission, threadID, lastSentTime, members, leaders, unread, addons } = group;
  // `unread` has a number for each account id. An account without an entry has nothing waiting.
  const waiting = unread[account.id] ?? 0;
  const isMember = members.includes(account.id);
  return {
    id,
    name,
    icon,
    type,
    permission,
    threadID,
    lastSentTime,
    unread: waiting > 0,
    totalUnreadMessages: waiting,
    isCurrentUserInGroup: isMember,
    numberOfUsers: members.length,
    role: isMember ? (leaders.includes(account.id) ? ROLE.ADMIN : ROLE.MEMBER) : undefined,
    masterProgram: addons.masterProgram?.program,
  };
};

/**
 * `admin` tells whether the person leads this group, while `role` comes from the profile and
 * applies to the whole business. The user must have a profile, or the destructuring throws.
 */
const toMember = ({ business }: Call, { leaders }: SandboxGroup, userID: number): GroupMember => {
  const { id, firstName, lastName, type, role, profileIconUrl } = business.profiles[userID];
  return {
    id,
    firstName,
    lastName,
    admin: leaders.includes(id),
    client: type === 'client',
    type,
    role,
    profileIconUrl,
  };
};

/** Adds the name of the program, because the app sends only its id. */
const withProgramName = ({ business }: Call, { masterProgram, ...addons }: GroupAddons): GroupAddons => {
  // Leaves the key out, so that the `Object.assign` in `paths.setAddons` keeps the stored program.
  // A program that is sent but not found becomes `{}` below, which does overwrite the stored one.
  if (!masterProgram) return addons;
  const program = business.programs.find(({ id }) => id === masterProgram.program?.id);
  return {
    ...addons,
    masterProgram: program ? { ...masterProgram, program: { id: program.id, name: program.name } } : {},
  };
};

export const userGroupsApi: Api = {
  [paths.getList]: (call: Call<{ view: 'all' | 'mine' }>) => ({
    userGroups: groupsOf(call)
      .map((group) => toAnswer(call, group))
      .filter(({ isCurrentUserInGroup }) => call.body.view === 'all' || isCurrentUserInGroup),
  }),
  // Uses `find`, so people outside the group get this summary too. The members and the add-ons
  // need `findSeen`.
  [paths.get]: (call: About) => toAnswer(call, find(call)),
  [paths.add]: (call: Call<{ name: string; icon: string; type: UserGroupType; permission: GroupPermission }>) => {
    const { business, account, body } = call;
    if (!isStaff(call)) throw new Refusal(403, 'No privilege to add groups', 403);
    refuseTakenName(call);
    // Takes the ids of the whole business, not just those in `groupsOf`, so that an id is unique
    // in the list: 3 and 7 give 8. The 0 is for an empty list, where the first id becomes 1.
    const id = Math.max(0, ...business.userGroups.map((group) => group.id)) + 1;
    // The creator is member and leader at once, so a new group already has the leader that
    // `paths.deleteUser` and `paths.setUserRole` refuse to take away.
    const own = { groupID: account.groupID, members: [account.id], leaders: [account.id] };
    // `own` and `id` come after `body`, so fields of the same names in the request can't replace
    // them.
    business.userGroups.push(newGroup({ ...body, ...own, id }));
    return { code: 0, id };
  },
  [paths.set]: (call: About<{ name: string; icon: string }>) => {
    const group = findLed(call);
    refuseTakenName(call, group);
    const { name, icon } = call.body;
    Object.assign(group, { name, icon });
  },
  [paths.delete]: (call: About) => {
    const group = findLed(call);
    // Assigns a new array, so the list must be read from `business` again after a deletion. An
    // older reference still contains the group.
    call.business.userGroups = call.business.userGroups.filter((one) => one !== group);
  },

  [paths.getUserList]: (call: About) => {
    const group = findSeen(call);
    return { users: group.members.map((userID) => toMember(call, group, userID)), total: group.members.length };
  },
  [paths.addUser]: (call: About<{ userID: number }>) => {
    const { userID } = call.body;
    const isJoining = userID === call.account.id;
    // Joining needs only a group that exists, but adding somebody else needs the rights of a
    // leader.
    const { members } = isJoining ? find(call) : findLed(call);
    if (call.business.businessOf[userID] !== call.account.groupID)
      throw new Refusal(404, 'This user is not known', 404);
    // Comes before the check for a full group, so a member of a full group is told that they are
    // already in it.
    if (members.includes(userID)) return { code: RefusalCode.alreadyMember, message: 'Already a member' };
    // With 998 members one more can join, with 999 nobody can.
    if (members.length >= MOST_MEMBERS) return { code: 2, message: 'The group is full' };
    members.push(userID);
  },
  [paths.deleteUser]: (call: About<{ userID: number }>) => {
    const { userID } = call.body;
    const group = userID === call.account.id ? find(call) : findLed(call);
    // The new list is computed before anything is stored, so a refusal leaves the group as it was.
    // If 4 is the only leader, removing 4 gives an empty list and code 3, also when 4 wants to
    // leave.
    const leaders = group.leaders.filter((id) => id !== userID);
    if (!leaders.length) return { code: 3, message: 'A group keeps a leader' };
    Object.assign(group, { leaders, members: group.members.filter((id) => id !== userID) });
  },
  [paths.setUserRole]: (call: About<{ userID: number; role: GroupRole }>) => {
    const { userID, role } = call.body;
    const group = findLed(call);
    // Taking the user out first prevents a duplicate when a leader is promoted again: with leaders
    // 4 and 9, promoting 4 gives 9, 4. Demoting the only leader gives an empty list, which is
    // refused.
    const others = group.leaders.filter((id) => id !== userID);
    const leaders = role === ROLE.ADMIN ? [...others, userID] : others;
    if (!leaders.length) return { code: 3, message: 'A group keeps a leader' };
    group.leaders = leaders;
  },

  [paths.getAddons]: (call: About) => {
    const { addons, permission } = findSeen(call);
    const { masterProgram } = addons;
    const program = call.business.programs.find(({ id }) => id === masterProgram?.program?.id);
    // The spreads make a copy, so the described program goes only into the answer and the stored
    // add-ons stay as they are. If the program isn't found, the add-ons are returned as stored.
    return {
      addons: program ? { ...addons, masterProgram: { ...masterProgram, program: describeProgram(program) } } : addons,
      permission,
    };
  },
  /** Fields that aren't sent stay unchanged. */
  [paths.setAddons]: (call: About<{ addons: GroupAddons; permission: Partial<GroupPermission> }>) => {
    const group = findLed(call);
    Object.assign(group.addons, withProgramName(call, call.body.addons));
    Object.assign(group.permission, call.body.permission);
  },
};
