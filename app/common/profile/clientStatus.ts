import type { UserProfile } from '@/common/user/types';
import { strings } from '@/core/strings/strings';

type Status = NonNullable<UserProfile['status']>;

export const clientStatus = {
  active: 'active',
  pending: 'pending',
  deactivated: 'deactivated',
} as const satisfies Record<Status, Status>;

/** How a client is marked who isn't active. */
export const statusTitle: Record<Exclude<Status, 'active'>, string> = {
  pending: strings.clientFilter.pendingClients,
  deactivated: strings.clientFilter.deactivatedClients,
};

/** Who writes to whom. A client who can't sign in reads nothing, and basic members have no trainer to write to. */
export const getMessageStatusType = (enableSignin = false, enableMessage = false, isBasicRole = false) => {
  if (!enableSignin || isBasicRole) return 'noMsg';
  return enableMessage ? 'twoWay' : 'oneWay';
};
