export type GroupMember = {
  id: number;
  firstName?: string;
  lastName?: string;
  /** True if the member leads the group. */
  admin?: boolean;
  /** True for a client. Other members are trainers. */
  client?: boolean;
  type?: 'trainer' | 'client';
  /** A trainer's role in the business. */
  role?: string;
  profileIconUrl?: string;
};

/** A member's role in the group. */
export const ROLE = { MEMBER: 'member', ADMIN: 'admin' } as const;
export type GroupRole = (typeof ROLE)[keyof typeof ROLE];
