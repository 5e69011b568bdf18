import type { AxiosResponse } from 'axios';
import { Subject } from 'rxjs';
import { crashLogger } from '@/core/errors/crashLogger';
import { Additions } from '@/core/server/additions';
import { appVersion } from '@/core/server/appVersion';
import { ChangeQueues } from '@/core/server/changeQueues';
import type { Headers, RequestFailure } from '@/core/server/types';
import { system } from '@/platform/system/system';

export type AnswerHandler = (response: AxiosResponse) => AxiosResponse | Promise<AxiosResponse>;
export type FailureHandler = (failure: RequestFailure) => Promise<AxiosResponse>;
/** Returns a new "Authorization" header after the server has refused the given one. */
export type TokenRenewal = (refused: string) => Promise<string>;

/** The headers that the API expects with every request. */
export const API_HEADERS: Headers = {
  Accept: 'application/json',
  'Content-Type': 'application/json',
  'QL-Platform': system.os,
  'QL-OSVersion': system.version,
  'QL-AppVersion': appVersion,
  'QL-From': 'mobile',
};

export const passOn: { answer: AnswerHandler; failure: FailureHandler; renew?: TokenRenewal } = {
  answer: (response) => response,
  failure: (failure) => Promise.reject(failure),
};

/** The signed-in user's headers and pending changes. The request services of all hosts share one context. */
export class RequestContext {
  handlers = passOn;
  readonly queues = new ChangeQueues();
  readonly additions = new Additions();
  /** The changes that were sent and got no response, each as a text. Equal changes have the same text. */
  readonly unconfirmed = new Set<string>();
  /** Texts of other people that the user has already been shown. The user's own texts may overwrite them. */
  readonly readTexts = new Set<string>();
  /** Emits the headers of a user who signs out. */
  readonly signedOut = new Subject<Headers>();
  /** Resolves once every change from before the last sign-out has been sent or has failed. */
  allSent: Promise<unknown> = Promise.resolve();
  /**
   * The headers of the signed-in user. A new token is written into the same object, so that request services that hold
   * the object use it, too.
   */
  headers: Headers = { ...API_HEADERS };
  /** True between a sign-out and the next sign-in. */
  isSignedOut = false;
  /**
   * True while the read request of a change is being started. Meanwhile, every request service throws an error except
   * the one that was passed to the change: another one could send the token of the next user.
   */
  isChangeAsking = false;

  signOut() {
    const sender = this.headers;
    const { Authorization, ...others } = sender;
    this.headers = others;
    this.isSignedOut = true;
    this.unconfirmed.clear();
    this.readTexts.clear();
    this.allSent = Promise.all([this.allSent, this.queues.leave(), this.additions.leave()]).catch(
      crashLogger.recordError,
    );
    this.signedOut.next(sender);
  }
}
