import type { IncomingHttpHeaders } from 'node:http';
import type { Account, Tokens } from './accounts';
import type { Business } from './business';

/** One request as a handler sees it. */
export type Call<Body = any> = {
  business: Business;
  tokens: Tokens;
  /** Who asks; the server has checked the token. */
  account: Account;
  body: Body;
  query: Record<string, string>;
  headers: IncomingHttpHeaders;
  /** Sends an event to the open sockets of these users. */
  push: (userIDs: number[], event: unknown) => void;
};

export type Handler = (call: Call) => unknown;

/** Path on the API host, without its version and without a leading slash, to the handler that answers it. */
export type Api = Record<string, Handler | { open: true; handle: (call: Omit<Call, 'account'>) => unknown }>;

/** Answers with an error, as the business's server words it. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    message: string,
    readonly code?: number,
  ) {
    super(message);
  }
}

/** An answer that isn't JSON: a picture, a page, a file. */
export class Download {
  constructor(
    readonly type: string,
    readonly content: Buffer | string,
  ) {}
}
