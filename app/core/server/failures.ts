import type { RequestFailure } from '@/core/server/types';

const TIMED_OUT = 408;
/** The HTTP statuses that a gateway sends when the server behind it doesn't respond. */
const UNANSWERED = [TIMED_OUT, 502, 504];

/** True if the server refused the request, so it has changed nothing. After any other failure it may have applied the change. */
export const isRefusal = (failure: unknown) => {
  const { response } = (failure ?? {}) as Partial<RequestFailure>;
  const status = response?.status ?? 0;
  return response !== undefined && status < 500 && status !== TIMED_OUT;
};

/** True if the server responded, but couldn't handle the request because of an error of its own. */
export const isServerError = (failure: unknown) =>
  ((failure as Partial<RequestFailure> | undefined)?.response?.status ?? 0) >= 500;

const TOO_MANY_REQUESTS = 429;

/**
 * True if the server refused the request and would refuse it again. False after "too many requests", since the server
 * may accept the request later.
 */
export const isFinalRefusal = (failure: unknown) =>
  isRefusal(failure) && (failure as RequestFailure).response?.status !== TOO_MANY_REQUESTS;

/**
 * Marks the failure of a sent request as `maybeApplied` if the server hasn't responded, since it may have applied the
 * request. A server error, such as the status 500, counts as a response.
 */
export const markMaybeApplied = (failure: Error) => {
  const { response } = failure as RequestFailure;
  return response && !UNANSWERED.includes(response.status) ? failure : Object.assign(failure, { maybeApplied: true });
};

/** True if a request was sent and got no response, so the server may have applied it. */
export const isMaybeApplied = (failure: unknown) =>
  (failure as Partial<RequestFailure> | undefined)?.maybeApplied === true;

/**
 * The failure of a change that a newer one has replaced, or that duplicates a pending one. The user gets no message, since the other
 * change reports its result.
 */
export class Superseded extends Error {}

/** The failure when the requested record is missing in a list from the server. Handled like the HTTP status 404. */
export class NotThere extends Error {
  readonly response = { status: 404, data: {} };
}

/**
 * The failure of a change that wasn't sent, because the server's record contains data that the user hasn't seen.
 * `description` is the message for the user about what has changed, if there is one, and `unseen` is what `findUnseen`
 * returned.
 */
export class ChangedMeanwhile<Item = unknown> extends Error {
  readonly response = { status: 409, data: {} };

  constructor(
    readonly latest: Item,
    readonly description?: string,
    readonly unseen?: unknown,
  ) {
    super('The record has changed meanwhile');
  }
}

/**
 * If the user has left the form, adds the form's heading to the failure. The error message can then say which form it
 * is about.
 */
export const nameLeftForm = (failure: unknown, leftForm?: string) =>
  leftForm && typeof failure === 'object' && failure ? Object.assign(failure, { leftForm }) : failure;
export const leftFormOf = (failure: unknown) => (failure as { leftForm?: string } | undefined)?.leftForm;
