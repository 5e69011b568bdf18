import { ClientRole } from '@/common/user/types';
import { strings } from '@/core/strings/strings';

const { fullAccess, fullAccessOneWayMessage, offline, basicMember } = strings.memberRole;

const labels: Record<ClientRole, string> = {
  [ClientRole.FullAccess]: fullAccess,
  [ClientRole.FullAccessWithOneWayMessage]: fullAccessOneWayMessage,
  [ClientRole.Offline]: offline,
  [ClientRole.Basic]: basicMember,
};

/** A role that this version doesn't know keeps the server's name. */
export const roleToLabel = (role: ClientRole) => labels[role] ?? role;
