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

/** Whether a trainer and a client can write to each other. Clients who can't sign in and basic members exchange no messages. */
export const getMessageStatusType = (enableSignin = false, enableMessage = false, isBasicRole = false) => {
  if (!enableSignin || isBasicRole) return 'noMsg';
  return enableMessage ? 'twoWay' : 'oneWay';
};
