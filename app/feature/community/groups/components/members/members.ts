import { StaffRole } from '@/common/user/types';
import type { GroupMember } from '@/feature/community/groups/components/members/types';

export const getMemberName = ({ firstName, lastName }: GroupMember) => [firstName, lastName].filter(Boolean).join(' ');

const rankOf = ({ admin, client }: GroupMember) => (admin ? 0 : client ? 2 : 1);
/** Sorts leaders first, then the other trainers, then the clients. */
export const getSortUserByRole = (members: readonly GroupMember[]) =>
  [...members].sort((first, second) => rankOf(first) - rankOf(second));

/** True for the business's owner and administrators. Nobody can remove them as leaders of a group. */
export const trainerOwnerOrAmin = ({ role }: GroupMember) => role === StaffRole.Owner || role === StaffRole.Admin;
