import type { AxiosResponse } from 'axios';
import { Subject } from 'rxjs';
import { crashLogger } from '@/core/errors/crashLogger';
import { Additions } from '@/core/server/additions';
import { appVersion } from '@/core/server/appVersion';
import { Lines } from '@/core/server/lines';
import type { Headers, RequestFailure } from '@/core/server/types';
import { system } from '@/platform/system/system';

export type AnswerHandler = (response: AxiosResponse) => AxiosResponse | Promise<AxiosResponse>;
export type FailureHandler = (failure: RequestFailure) => Promise<AxiosResponse>;
/** Gives the "Authorization" to go on with in place of a refused one. */
export type TokenRenewal = (refused: string) => Promise<string>;

/** What the API wants to know with every request. */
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

/** For whom requests are sent. The services of all hosts share one: a sign-in, its end and a new token count for them all. */
export class RequestContext {
  handlers = passOn;
  readonly lines = new Lines();
  readonly additions = new Additions();
  /** Names of changes that have left and may be done, though no answer said so. */
  readonly unsure = new Set<string>();
  /** Texts of others that the user has read before putting their own in the place of them. */
  readonly readTexts = new Set<string>();
  /** Gives the headers of whoever has signed out. */
  readonly signedOut = new Subject<Headers>();
  /** Settles when the server has heard all that was changed before the last sign-out, or can't. */
  allSent: Promise<unknown> = Promise.resolve();
  /** Of whoever is signed in, or of nobody. A new token or other units reach those who hold them. */
  present: Headers = { ...API_HEADERS };
  /** Somebody has signed out, and nobody in as yet. */
  isLeft = false;
  /** A change asks for what it is made out of, at this moment. */
  isChangeAsking = false;

  signOut() {
    const sender = this.present;
    const { Authorization, ...others } = sender;
    this.present = others;
    this.isLeft = true;
    this.unsure.clear();
    this.readTexts.clear();
    this.allSent = Promise.all([this.allSent, this.lines.leave(), this.additions.leave()]).catch(
      crashLogger.recordError,
    );
    this.signedOut.next(sender);
  }
}
