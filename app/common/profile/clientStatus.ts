import type { UserProfile } from '@/common/user/types';
import { strings } from '@/core/strings/strings';

type Status = NonNullable<UserProfile['status']>;

export const clientStatus = {
  active: 'active',
  pending: 'pending',
  deactivated: 'deactivated',
} as const satisfies Record<Status, Status>;

/** The label of a client who isn't active. */
export const statusTitle: Record<Exclude<Status, 'active'>, string> = {
  pending: strings.clientFilter.pendingClients,
  deactivated: strings.clientFilter.deactivatedClients,
};

/**
 * Says whether a trainer and a client can exchange messages: both can write ("twoWay"), only one of them can
 * ("oneWay"), or neither ("noMsg"). The last applies to basic members and to clients who can't sign in.
 */
export const getMessageStatusType = (enableSignin = false, enableMessage = false, isBasicRole = false) => {
  if (!enableSignin || isBasicRole) return 'noMsg';
  return enableMessage ? 'twoWay' : 'oneWay';
};
