import type { IncomingHttpHeaders } from 'node:http';
import type { Account, Tokens } from './accounts';
import type { Business } from './business';
import type { Pushes } from './pushes';
import type { Send } from './types';

/** A request, as a handler receives it. */
export type Call<Body = any> = {
  business: Business;
  tokens: Tokens;
  /** The signed-in user. The server has already checked the token. */
  account: Account;
  body: Body;
  query: Record<string, string>;
  headers: IncomingHttpHeaders;
  send: Send;
  /**
   * Sends a push to the phones of these users. Pass the request's "authorization" header last to skip the phone that made the
   * change.
   */
  push: Pushes['send'];
};

export type Handler = (call: Call) => unknown;

/**
 * The handlers by their path on the API host, without the version. Upper and lower case and slashes at both ends are ignored.
 */
export type Api = Record<string, Handler | { open: true; handle: (call: Omit<Call, 'account'>) => unknown }>;

/** An error response in the format of the business's server. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    message: string,
    readonly code?: number,
  ) {
    super(message);
  }
}

/** A response that isn't JSON, such as an image, a page or a file. */
export class Download {
  constructor(
    readonly type: string,
    readonly content: Buffer | string,
  ) {}
}
