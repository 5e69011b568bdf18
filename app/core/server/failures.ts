import type { RequestFailure } from '@/core/server/types';

const TIMED_OUT = 408;
/** So a gateway answers for a server that doesn't. */
const UNANSWERED = [TIMED_OUT, 502, 504];

/** The server has said no: it has done nothing. After any other failure it may have. */
export const isRefusal = (failure: unknown) => {
  const { response } = (failure ?? {}) as Partial<RequestFailure>;
  const status = response?.status ?? 0;
  return response !== undefined && status < 500 && status !== TIMED_OUT;
};

const TOO_MANY_REQUESTS = 429;

/** True if the server refused, and would refuse the same request again. After "too many requests" it may accept it later. */
export const isFinalRefusal = (failure: unknown) =>
  isRefusal(failure) && (failure as RequestFailure).response?.status !== TOO_MANY_REQUESTS;

/**
 * Says of the failure of what has left that it may be done all the same, unless the server has answered. With an error of its own
 * that tells of a failure, too, though it is looked for before it is sent again.
 */
export const markUnanswered = (failure: Error) => {
  const { response } = failure as RequestFailure;
  return response && !UNANSWERED.includes(response.status) ? failure : Object.assign(failure, { mayBeDone: true });
};

/** Something has left and got no answer: nobody knows yet whether it is done. */
export const mayBeDone = (failure: unknown) => (failure as Partial<RequestFailure> | undefined)?.mayBeDone === true;

/** How this ends another wish tells: a newer one, which has outdated it, or the same one, which was under way already. */
export class ToldElsewhere extends Error {}

/** For what is looked for in a list: without it there the answer is as good as the server's "not there". */
export class NotThere extends Error {
  readonly response = { status: 404, data: {} };
}

/**
 * The record holds more than its user had seen when they decided. Nothing was sent, as if the server had refused. `news` says to
 * them what has changed, where that can be said, and `unseen` is what the change itself has found.
 */
export class ChangedMeanwhile<Item = unknown> extends Error {
  readonly response = { status: 409, data: {} };

  constructor(
    readonly latest: Item,
    readonly news?: string,
    readonly unseen?: unknown,
  ) {
    super('Others have put something in meanwhile');
  }
}

/** Says which form, or what else, a failure is about, for whoever has left that since. */
export const nameLeftForm = (failure: unknown, leftForm?: string) =>
  leftForm && typeof failure === 'object' && failure ? Object.assign(failure, { leftForm }) : failure;
export const leftFormOf = (failure: unknown) => (failure as { leftForm?: string } | undefined)?.leftForm;
