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
/** A client's role while the client is active, otherwise the client's status. */
export const getClientType = (role: Role, status: Status) => (isActiveClient(status) ? role : status);
/** True if the client is active and coached, so not a basic member. */
export const isCoachingType = (role: Role, status: Status) => COACHING.includes(getClientType(role, status));
