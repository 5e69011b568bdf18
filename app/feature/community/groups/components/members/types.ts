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
