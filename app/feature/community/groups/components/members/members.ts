import { StaffRole } from '@/common/user/types';
import type { GroupMember } from '@/feature/community/groups/components/members/types';

export const getMemberName = ({ firstName, lastName }: GroupMember) => [firstName, lastName].filter(Boolean).join(' ');

const rankOf = ({ admin, client }: GroupMember) => (admin ? 0 : client ? 2 : 1);
/** Leaders first, then the other trainers, then the clients. */
export const getSortUserByRole = (members: readonly GroupMember[]) =>
  [...members].sort((first, second) => rankOf(first) - rankOf(second));

/** The business's owner and its administrators lead every group that they have chosen to lead. */
export const trainerOwnerOrAmin = ({ role }: GroupMember) => role === StaffRole.Owner || role === StaffRole.Admin;
