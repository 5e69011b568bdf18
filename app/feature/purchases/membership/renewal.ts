import { strings } from '@/core/strings/strings';

/** Nothing was sent, as if the server had refused. */
class RenewsOn extends Error {
  readonly response = { status: 403, data: { message: strings.membership.renewsOn } };
}

/**
 * Is there a renewal that the member can end? One that only the club may end goes on, and the member has to know. What isn't
 * told is left to the club.
 */
export const isRenewalToEnd = (isRenewed?: boolean, isCancellable?: boolean) => {
  if (isRenewed === false) return false;
  if (isCancellable === false) throw new RenewsOn();
  return true;
};
