import { AxiosError, type AxiosInstance, type AxiosResponse } from 'axios';
import { catchError, defer, firstValueFrom, from, map, NEVER, Observable, Subject, switchMap, takeUntil } from 'rxjs';
import { crashLogger } from '@/core/errors/crashLogger';
import { Additions, type Look } from '@/core/server/additions';
import { appVersion } from '@/core/server/appVersion';
import { type Change, Changes, type Sender } from '@/core/server/changes';
import { appConstants } from '@/core/server/constants';
import { onlyAccepted } from '@/core/server/onlyAccepted';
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

declare const noted: unique symbol;
/** Says that a payment lies on the device before it is sent. */
export type Noted = { [noted]: true };

export type Headers = Record<string, string>;

const NOT_FOUND = 404;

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

/** A whole address may come from a link, or from what others have written. */
const isOwn = ({ url }: Pick<RequestOptions, 'url'>) => !/^([a-z][\w+.-]*:)?\/\//i.test(url) || isOwnAddress(url);

/** An upload fails with the bare status. */
const statusOf = (failure: any) => (typeof failure === 'number' ? failure : failure?.response?.status);

/** For whom requests are sent. The services of all hosts share one: a sign-in, its end and a new token count for them all. */
export class RequestContext {
  headers: Headers = { ...API_HEADERS };
  handlers = passOn;
  readonly signedOut = new Subject<void>();
  readonly changes = new Changes();
  readonly additions = new Additions();
}

/** The only way to the servers: JSON there and back. Feature services map their operations to paths on it. */
export class RequestService {
  private made?: AxiosInstance;

  constructor(
    readonly host: string,
    private readonly context = new RequestContext(),
    private readonly prepare?: (client: AxiosInstance) => void,
  ) {}

  private readonly sender: Sender = {
    send$: (request) => this.fetch$(request).pipe(onlyAccepted),
    sendFor: (request, headers) => this.send(request, headers).catch(crashLogger.recordError),
  };

  /** Made for the first request: a start evaluates nothing of the HTTP client before. */
  get client() {
    if (!this.made) {
      this.made = axios.create({ timeout: appConstants.RequestTimeout });
      this.prepare?.(this.made);
    }
    return this.made;
  }

  /** Reads something, and changes nothing. Whoever wants something newer unsubscribes, which cancels it. */
  read$<Data = any>(request: RequestOptions) {
    return this.fetch$<Data>(request);
  }

  read<Data = any>(request: RequestOptions) {
    return firstValueFrom(this.read$<Data>(request));
  }

  /** Sets something to a value: done twice it comes to the same. */
  set$<Data = any>(change: Change): Observable<Result<Data>> {
    return this.context.changes.change$(change, this.sender);
  }

  /** Takes something away. What isn't there any more when it's sent again has been removed by the first try. */
  remove$<Data = any>({ doneCodes = [], ...change }: Change) {
    return this.set$<Data>({ ...change, doneCodes: [NOT_FOUND, ...doneCodes] });
  }

  /** Adds something, or sends it to somebody. `read` takes from the answer what the caller needs. */
  add$<Data = any, Answer = Data, Mark = unknown>(
    request: RequestOptions,
    look: Look<Answer, Mark>,
    read = (data: Data) => data as unknown as Answer,
  ) {
    const send$ = () =>
      this.fetch$<Data>(request).pipe(
        onlyAccepted,
        map(({ data }) => read(data)),
      );
    return this.context.additions.add$(request, look, send$);
  }

  /** Charges somebody. `pay` gives the note, and looks before anybody pays again. */
  charge$<Data = any>(request: RequestOptions, _note: Noted) {
    return this.fetch$<Data>(request).pipe(onlyAccepted);
  }

  /**
   * Does what can't be looked up afterwards, and would happen again at a second time: an e-mail, a change to and fro. It is
   * sent once, and the user decides about another time.
   */
  tell$<Data = any>(request: RequestOptions) {
    return this.fetch$<Data>(request).pipe(onlyAccepted);
  }

  /**
   * Sends the request when subscribed, and cancels it when unsubscribed. What was asked for a user who has signed out
   * meanwhile ends without a value, so that it can't end up with the next one; the request itself isn't cut off, since
   * it may carry what that user has just saved.
   */
  private fetch$<Data = any>(request: RequestOptions) {
    return new Observable<Result<Data>>((subscriber) => {
      const cancel = new AbortController();
      const headers = this.buildHeaders();
      let abandoned = false;

      this.send(request, headers, cancel.signal)
        .then(
          (response) => this.context.handlers.answer(response),
          (failure) =>
            subscriber.closed || !isOwn(request) ? Promise.reject(failure) : this.context.handlers.failure(failure),
        )
        .then(fetchJsonCompat)
        .then(
          (result) => {
            subscriber.next(result);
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

  /** Passes the request on to the client as it is. */
  private send(
    { url, method = 'POST', baseURL = this.host, body, ...options }: RequestOptions,
    headers: Headers,
    signal?: AbortSignal,
  ) {
    const { Authorization, ...withoutToken } = headers;
    return this.client.request({
      ...options,
      url: reach(url),
      baseURL: reach(baseURL),
      method,
      data: body,
      headers: isOwn({ url }) ? headers : withoutToken,
      signal,
    });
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
    const headers = this.buildHeaders();
    delete this.context.headers[name];
    if (name !== 'Authorization') return;
    const { changes, additions, signedOut } = this.context;
    changes.finish(headers);
    additions.forget().catch(crashLogger.recordError);
    signedOut.next();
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
