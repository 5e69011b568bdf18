import axios, { type AxiosError, type AxiosResponse } from 'axios';
import { firstValueFrom, NEVER, Observable, Subject } from 'rxjs';
import { appVersion } from '@/core/server/appVersion';
import { appConstants } from '@/core/server/constants';
import { reach } from '@/core/server/reach';
import { system } from '@/platform/system/system';

export type RequestOptions = {
  /** A path on the service's host, or a whole address. */
  url: string;
  body?: unknown;
  method?: 'GET' | 'POST';
  /** Milliseconds. */
  timeout?: number;
  baseURL?: string;
  /** Which statuses count as an answer: 200 to 299, unless it says otherwise. */
  validateStatus?: (status: number) => boolean;
};

export type Result<Data = any> = { data: Data; status: number };

/** Without a `response` when no answer came. */
export type RequestFailure = AxiosError<{ code?: number; message?: string }>;

export type Headers = Record<string, string>;

type AnswerHandler = (response: AxiosResponse) => AxiosResponse | Promise<AxiosResponse>;
type FailureHandler = (failure: RequestFailure) => Promise<AxiosResponse>;

/** What the API wants to know with every request. */
export const API_HEADERS: Headers = {
  Accept: 'application/json',
  'Content-Type': 'application/json',
  'QL-Platform': system.os,
  'QL-OSVersion': system.version,
  'QL-AppVersion': appVersion,
  'QL-From': 'mobile',
};

/** Gives a raw answer of the HTTP client the form that `fetch` gives. */
export const fetchJsonCompat = ({ data, status }: AxiosResponse): Result => ({ data, status });

const passOn: { answer: AnswerHandler; failure: FailureHandler } = {
  answer: (response) => response,
  failure: (failure) => Promise.reject(failure),
};

/** For whom requests are sent. The services of all hosts share one: a sign-in, its end and a new token count for them all. */
export class RequestContext {
  headers: Headers = { ...API_HEADERS };
  handlers = passOn;
  readonly signedOut = new Subject<void>();
}

/** The only way to the servers: JSON there and back. Feature services map their operations to paths on it. */
export class RequestService {
  readonly client = axios.create({ timeout: appConstants.RequestTimeout });

  constructor(
    readonly host: string,
    private readonly context = new RequestContext(),
  ) {}

  /**
   * Sends the request when subscribed, and cancels it when unsubscribed. What was asked for a user who has signed out
   * meanwhile ends without a value, so that it can't end up with the next one; the request itself isn't cut off, since
   * it may carry what that user has just saved.
   */
  fetch$<Data = any>({ url, body, method = 'POST', baseURL = this.host, ...options }: RequestOptions) {
    return new Observable<Result<Data>>((subscriber) => {
      const cancel = new AbortController();
      const headers = this.buildHeaders();
      let abandoned = false;

      this.client
        .request({
          ...options,
          url: reach(url),
          baseURL: reach(baseURL),
          method,
          data: body,
          headers,
          signal: cancel.signal,
        })
        .then(
          (response) => this.context.handlers.answer(response),
          (failure) => (subscriber.closed ? Promise.reject(failure) : this.context.handlers.failure(failure)),
        )
        .then(
          (response) => {
            subscriber.next(fetchJsonCompat(response));
            subscriber.complete();
          },
          (failure) => subscriber.error(failure),
        );

      const signOut = (headers.Authorization ? this.context.signedOut : NEVER).subscribe(() => {
        abandoned = true;
        subscriber.complete();
      });
      return () => {
        signOut.unsubscribe();
        if (!abandoned) cancel.abort();
      };
    });
  }

  fetch<Data = any>(options: RequestOptions): Promise<Result<Data>> {
    return firstValueFrom(this.fetch$<Data>(options));
  }

  /** The user's units, which the requests for measured values carry in their body too. */
  units(): Record<string, string> {
    return JSON.parse(this.context.headers.Units ?? '{}');
  }

  buildHeaders(): Headers {
    return { ...this.context.headers };
  }

  /** An entry without a value is taken away. */
  updateHeaders(headers: Headers) {
    for (const [name, value] of Object.entries(headers)) {
      if (value) this.context.headers[name] = value;
      else this.removeHeader(name);
    }
  }

  /** Without "Authorization" nobody is signed in any more. */
  removeHeader(name: string) {
    delete this.context.headers[name];
    if (name === 'Authorization') this.context.signedOut.next();
  }

  /** There is one pair of handlers: a second one takes the place of the first. */
  addResponseInterceptor(answer: AnswerHandler, failure: FailureHandler) {
    this.context.handlers = { answer, failure };
  }

  removeResponseInterceptor() {
    this.context.handlers = passOn;
  }
}

declare module '@/core/store/state' {
  interface Services {
    /** The API host's. */
    RequestService: RequestService;
  }
}
