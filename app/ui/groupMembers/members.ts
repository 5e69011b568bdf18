import { StaffRole } from '@/common/user/types';

export type GroupMember = {
  id: number;
  firstName?: string;
  lastName?: string;
  /** Leads the group. */
  admin?: boolean;
  /** Else a trainer. */
  client?: boolean;
  type?: 'trainer' | 'client';
  /** What a trainer may do in the business. */
  role?: string;
  profileIconUrl?: string;
};

/** What a member is in the group. */
export const ROLE = { MEMBER: 'member', ADMIN: 'admin' } as const;
export type GroupRole = (typeof ROLE)[keyof typeof ROLE];

export const getMemberName = ({ firstName, lastName }: GroupMember) => [firstName, lastName].filter(Boolean).join(' ');

const rankOf = ({ admin, client }: GroupMember) => (admin ? 0 : client ? 2 : 1);
/** Leaders first, then the other trainers, then the clients. */
export const getSortUserByRole = (members: readonly GroupMember[]) =>
  [...members].sort((first, second) => rankOf(first) - rankOf(second));

/** The business's owner and its administrators lead every group that they have chosen to lead. */
export const trainerOwnerOrAmin = ({ role }: GroupMember) => role === StaffRole.Owner || role === StaffRole.Admin;
