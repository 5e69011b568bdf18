import { AxiosError, type AxiosInstance, type AxiosResponse } from 'axios';
import { catchError, defer, firstValueFrom, from, NEVER, Observable, Subject, switchMap, takeUntil } from 'rxjs';
import { appVersion } from '@/core/server/appVersion';
import { appConstants } from '@/core/server/constants';
import { isOwnAddress, reach } from '@/core/server/reach';
import { withoutNulls } from '@/core/server/withoutNulls';
import { axios } from '@/platform/http/axios';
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
/** Gives the "Authorization" to go on with in place of a refused one. */
type TokenRenewal = (refused: string) => Promise<string>;

/** What the API wants to know with every request. */
export const API_HEADERS: Headers = {
  Accept: 'application/json',
  'Content-Type': 'application/json',
  'QL-Platform': system.os,
  'QL-OSVersion': system.version,
  'QL-AppVersion': appVersion,
  'QL-From': 'mobile',
};

/** Gives a raw answer of the HTTP client the form that `fetch` gives: without a `null` anywhere. */
export const fetchJsonCompat = ({ data, status, headers, config }: AxiosResponse): Result => {
  // A network that wants a sign-in of its own answers anything with its page.
  if (String(headers['content-type']).startsWith('text/html')) {
    throw new AxiosError('A web page came instead of an answer', AxiosError.ERR_BAD_RESPONSE, config);
  }
  return { data: withoutNulls(data), status };
};

const passOn: { answer: AnswerHandler; failure: FailureHandler; renew?: TokenRenewal } = {
  answer: (response) => response,
  failure: (failure) => Promise.reject(failure),
};

/** An upload fails with the bare status. */
const statusOf = (failure: any) => (typeof failure === 'number' ? failure : failure?.response?.status);

/** For whom requests are sent. The services of all hosts share one: a sign-in, its end and a new token count for them all. */
export class RequestContext {
  headers: Headers = { ...API_HEADERS };
  handlers = passOn;
  readonly signedOut = new Subject<void>();
}

/** The only way to the servers: JSON there and back. Feature services map their operations to paths on it. */
export class RequestService {
  private made?: AxiosInstance;

  constructor(
    readonly host: string,
    private readonly context = new RequestContext(),
    private readonly prepare?: (client: AxiosInstance) => void,
  ) {}

  /** Made for the first request: a start evaluates nothing of the HTTP client before. */
  get client() {
    if (!this.made) {
      this.made = axios.create({ timeout: appConstants.RequestTimeout });
      this.prepare?.(this.made);
    }
    return this.made;
  }

  /**
   * Sends the request when subscribed, and cancels it when unsubscribed. What was asked for a user who has signed out
   * meanwhile ends without a value, so that it can't end up with the next one; the request itself isn't cut off, since
   * it may carry what that user has just saved.
   */
  fetch$<Data = any>({ url, body, method = 'POST', baseURL = this.host, ...options }: RequestOptions) {
    return new Observable<Result<Data>>((subscriber) => {
      const cancel = new AbortController();
      const headers = this.buildHeaders();
      const { Authorization, ...withoutToken } = headers;
      // A whole address may come from a link, or from what others have written.
      const isOwn = !/^([a-z][\w+.-]*:)?\/\//i.test(url) || isOwnAddress(url);
      let abandoned = false;

      this.client
        .request({
          ...options,
          url: reach(url),
          baseURL: reach(baseURL),
          method,
          data: body,
          headers: isOwn ? headers : withoutToken,
          signal: cancel.signal,
        })
        .then(
          (response) => this.context.handlers.answer(response),
          (failure) => (subscriber.closed || !isOwn ? Promise.reject(failure) : this.context.handlers.failure(failure)),
        )
        .then(fetchJsonCompat)
        .then(
          (result) => {
            subscriber.next(result);
            subscriber.complete();
          },
          (failure) => subscriber.error(failure),
        );

      const signOut = (Authorization ? this.context.signedOut : NEVER).subscribe(() => {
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

  /**
   * For transfers of files, which go another way: hands `send` the headers, and new ones when the token was refused. At
   * sign-out a transfer ends without a value.
   */
  authorize$<Event>(send: (headers: Headers) => Observable<Event>): Observable<Event> {
    return defer(() => {
      const headers = this.buildHeaders();
      const { renew } = this.context.handlers;
      return send(headers).pipe(
        catchError((failure) => {
          if (statusOf(failure) !== 401 || !renew) throw failure;
          return from(renew(headers.Authorization)).pipe(
            switchMap((Authorization) => send({ ...headers, Authorization })),
          );
        }),
      );
    }).pipe(this.untilSignOut());
  }

  /**
   * For what is sent elsewhere in the user's name: it ends without a value when they sign out, or what follows it would be
   * done in the name of the next one.
   */
  untilSignOut<Value>() {
    return takeUntil<Value>(this.context.signedOut);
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

  /** There is one set of handlers: a second one takes the place of the first. */
  addResponseInterceptor(answer: AnswerHandler, failure: FailureHandler, renew?: TokenRenewal) {
    this.context.handlers = { answer, failure, renew };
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
