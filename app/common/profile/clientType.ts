import { clientStatus } from '@/common/profile/clientStatus';
import { ClientRole, type UserProfile } from '@/common/user/types';

type Role = UserProfile['role'];
type Status = UserProfile['status'];

const COACHING: readonly unknown[] = [
  ClientRole.FullAccess,
  ClientRole.FullAccessWithOneWayMessage,
  ClientRole.Offline,
];

export const isActiveClient = (status: Status) => status === clientStatus.active;
/** What a client is in one word: what they get while they are active, else why they get nothing. */
export const getClientType = (role: Role, status: Status) => (isActiveClient(status) ? role : status);
/** Is the client coached, and not a basic member? */
export const isCoachingType = (role: Role, status: Status) => COACHING.includes(getClientType(role, status));
