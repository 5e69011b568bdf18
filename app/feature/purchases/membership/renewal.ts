import { strings } from '@/core/strings/strings';

/** Thrown if only the club can end the renewal. Looks like a refusal by the server, so that the same code shows the message. */
class RenewsOn extends Error {
  readonly response = { status: 403, data: { message: strings.membership.renewsOn } };
}

/**
 * Whether there is an automatic renewal that the member can cancel. Throws if only the club can cancel it. If the server sends
 * no information, returns true: the request is sent, and the club decides.
 */
export const isRenewalToEnd = (isRenewed?: boolean, isCancellable?: boolean) => {
  if (isRenewed === false) return false;
  if (isCancellable === false) throw new RenewsOn();
  return true;
};
