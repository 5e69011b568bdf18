import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { people } from '@/common/testing/people';
import { toPermission } from '@/feature/community/groups/permission';
import {
  AUTO_POST_TYPES,
  type GroupAddons,
  type GroupPermission,
  PERMISSION,
  SUBSCRIBE_TYPE,
  UserGroupType,
} from '@/feature/community/groups/types';
import type { Seed } from '../business';

export type SandboxGroup = {
  id: number;
  /** The business to which the group belongs. */
  groupID: number;
  name: string;
  icon: string;
  type: UserGroupType;
  threadID: number;
  members: number[];
  leaders: number[];
  permission: GroupPermission;
  addons: GroupAddons;
  lastSentTime?: string;
  /** The number of unread messages, by user id. */
  unread: Record<number, number>;
};

declare module '../business' {
  interface Business {
    userGroups: SandboxGroup[];
  }
}

const idOf = ({ profile }: { profile: { id: number } }) => profile.id;
const [olive, sam, tara, clara, mia] = [
  people.owner,
  people.sharedTrainer,
  people.trainer,
  people.fullClient,
  people.clubClient,
].map(idOf);
const COACH_OF_THE_CLUB = 23;

/** Returns a new group. By default, it posts its members' workout achievements. */
export const newGroup = (
  group: Pick<SandboxGroup, 'id' | 'groupID' | 'name' | 'icon' | 'members' | 'leaders'> & Partial<SandboxGroup>,
): SandboxGroup => ({
  type: UserGroupType.TrainingGroup,
  threadID: 900 + group.id,
  permission: toPermission(),
  addons: {
    [AUTO_POST_TYPES.WORKOUT]: { enabled: true },
    [AUTO_POST_TYPES.ACTIVITY]: { enabled: true },
    masterProgram: {},
  },
  unread: {},
  ...group,
});

/** Adds small groups. If the studio has enough clients, also adds a group with 200 members and a full one. */
export const seedUserGroups: Seed = (business) => {
  const clients = Object.values(business.profiles)
    .filter(({ id, type, status }) => type === 'client' && status === 'active' && business.businessOf[id] === 10)
    .map(({ id }) => id);
  const studio = { groupID: 10 };
  const program = business.programs.find(({ id }) => id === 41);
  business.userGroups = [
    newGroup({
      ...studio,
      id: 1,
      name: 'Sunrise runners',
      icon: 'ql-emoji-athletic_shoe',
      members: [tara, clara, 103, 105, 113, 119],
      leaders: [tara],
      addons: {
        [AUTO_POST_TYPES.WORKOUT]: { enabled: true },
        [AUTO_POST_TYPES.ACTIVITY]: { enabled: true },
        [AUTO_POST_TYPES.CARDIO]: { enabled: true },
        masterProgram: program && {
          enabled: true,
          program: { id: program.id, name: program.name },
          startType: 'specificDate',
          startDate: getAPIFormattedDate(dayjs().subtract(9, 'day')),
          subscribeType: SUBSCRIBE_TYPE.CORE,
        },
      },
    }),
    newGroup({
      ...studio,
      id: 2,
      name: 'Strong together',
      icon: 'ql-emoji-weight_lifter',
      members: [tara, sam, 106, 110, 120, 126],
      leaders: [sam],
    }),
    newGroup({
      ...studio,
      id: 3,
      name: 'Ideas for spring',
      icon: 'ql-emoji-blossom',
      members: [tara],
      leaders: [tara],
    }),
    newGroup({
      ...studio,
      id: 4,
      name: 'Step challenge',
      icon: 'ql-emoji-sunny',
      members: [olive, ...clients.filter((id) => id > 100)].slice(0, 200),
      leaders: [olive],
    }),
    newGroup({
      ...studio,
      id: 5,
      name: 'Everyone at Northside',
      icon: 'ql-emoji-tada',
      members: [olive, tara, ...clients].slice(0, 999),
      leaders: [olive, tara],
      permission: toPermission({ post: PERMISSION.TRAINER }),
    }),
    newGroup({
      groupID: 20,
      id: 6,
      name: 'Harbour swimmers',
      icon: 'ql-emoji-medal',
      members: [COACH_OF_THE_CLUB, mia],
      leaders: [COACH_OF_THE_CLUB],
    }),
  ];
};
