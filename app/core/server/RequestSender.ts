import { AxiosError, type AxiosInstance, type AxiosResponse } from 'axios';
import { catchError, defer, filter, from, NEVER, Observable, switchMap, takeUntil } from 'rxjs';
import { appConstants } from '@/core/server/constants';
import {
  type AnswerHandler,
  type FailureHandler,
  passOn,
  RequestContext,
  type TokenRenewal,
} from '@/core/server/context';
import { isOwnAddress, reach } from '@/core/server/reach';
import { readServerClock } from '@/core/server/serverClock';
import type { Headers, RequestOptions, Result } from '@/core/server/types';
import { withoutNulls } from '@/core/server/withoutNulls';
import { axios } from '@/platform/http/axios';

/** Converts a raw response of the HTTP client into the result that `fetch$` emits, with every `null` removed. */
export const fetchJsonCompat = ({ data, status, headers, config }: AxiosResponse): Result => {
  // A public network that requires a sign-in, such as in a hotel, responds to every request with its own web page. So
  // treat a web page as a failure. But the server's own `.ashx` pages also send a plain text, such as an address, as "text/html".
  const isPlainText = /\.ashx\b/.test(config.url ?? '') && /^\s*[^<\s]/.test(data);
  if (typeof data === 'string' && !isPlainText && String(headers['content-type']).startsWith('text/html')) {
    throw new AxiosError('The response is a web page', AxiosError.ERR_BAD_RESPONSE, config);
  }
  return { data: withoutNulls(data), status };
};

/**
 * True if the request goes to one of the app's own servers. Any other address may come from a link or another user's
 * text, so it must not get the user's token.
 */
const isOwn = ({ url }: Pick<RequestOptions, 'url'>) => !/^([a-z][\w+.-]*:)?\/\//i.test(url) || isOwnAddress(url);

/** The status of a failed request. An upload fails with the number alone. */
const statusOf = (failure: any) => (typeof failure === 'number' ? failure : failure?.response?.status);

/**
 * Sends requests to one host with the signed-in user's headers. Features use `RequestService`, which extends this class with a
 * method for each kind of request.
 */
export class RequestSender {
  private readonly http: { client?: AxiosInstance } = {};
  /**
   * The headers of the user who made a change. Only set in the copy of this service that sends the change, because the
   * user may have signed out by then.
   */
  protected readonly sender?: Headers;

  constructor(
    readonly host: string,
    protected readonly context = new RequestContext(),
    private readonly prepare?: (client: AxiosInstance) => void,
  ) {}

  /** The HTTP client. Created for the first request, to keep the start of the app fast. */
  get client() {
    if (!this.http.client) {
      this.http.client = axios.create({ timeout: appConstants.RequestTimeout });
      this.prepare?.(this.http.client);
    }
    return this.http.client;
  }

  protected get headers() {
    if (this.sender) return this.sender;
    if (this.context.isChangeAsking) throw new Error('A change must read through the service that it is given');
    return this.context.headers;
  }

  /**
   * Sends the request when subscribed, and cancels it when unsubscribed. After a sign-out it completes without a value,
   * so that the next user doesn't get the previous user's data. Only requests of a change (`sender`) still emit their
   * response. The sign-out doesn't cancel the request itself, because it may contain what the user has just saved.
   */
  protected fetch$<Data = any>(request: RequestOptions, more: Headers = {}) {
    return new Observable<Result<Data>>((subscriber) => {
      const { context, headers: sender } = this;
      const cancel = new AbortController();
      let isAbandoned = false;
      const sentAt = Date.now();

      this.send(request, { ...sender, ...more }, cancel.signal)
        .then(
          (response) => {
            if (isOwn(request)) readServerClock(response.headers.date, sentAt);
            return context.handlers.answer(response);
          },
          (failure) =>
            subscriber.closed || !isOwn(request) || sender !== context.headers
              ? Promise.reject(failure)
              : context.handlers.failure(failure),
        )
        .then(fetchJsonCompat)
        .then(
          (result) => {
            subscriber.next(result);
            subscriber.complete();
          },
          (failure) => subscriber.error(failure),
        );

      const signedOut: Observable<Headers> = this.sender || !sender.Authorization ? NEVER : context.signedOut;
      const signOut = signedOut.pipe(filter((left) => left === sender)).subscribe(() => {
        isAbandoned = true;
        subscriber.complete();
      });
      return () => {
        signOut.unsubscribe();
        if (!isAbandoned) cancel.abort();
      };
    });
  }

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
   * For file transfers, which don't use the HTTP client: calls `send` with the headers, and again with a new token if the server refuses
   * the old one. Completes without a value at a sign-out.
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
   * Completes a stream at a sign-out. Use it for requests that this service doesn't send itself, so that the next user doesn't
   * get their results.
   */
  untilSignOut<Value>() {
    return takeUntil<Value>(this.context.signedOut);
  }

  /**
   * The user's units. The server gets them in a header, but requests for measured values also need them in their body.
   */
  units(): Record<string, string> {
    return JSON.parse(this.headers.Units ?? '{}');
  }

  buildHeaders(): Headers {
    return { ...this.headers };
  }

  /** Sets the given headers. A header with an empty value is removed. */
  updateHeaders(headers: Headers) {
    if (headers.Authorization) this.context.isSignedOut = false;
    for (const [name, value] of Object.entries(headers)) {
      if (value) this.context.headers[name] = value;
      else this.removeHeader(name);
    }
  }

  /** Removes a header. Removing "Authorization" signs the user out. */
  removeHeader(name: string) {
    if (name === 'Authorization') this.context.signOut();
    else delete this.context.headers[name];
  }

  /** Resolves once every change from before the last sign-out has been sent or has failed. */
  allSent = () => this.context.allSent;

  /** Sets the handlers of all responses and failures. A second call replaces them. */
  addResponseInterceptor(answer: AnswerHandler, failure: FailureHandler, renew?: TokenRenewal) {
    this.context.handlers = { answer, failure, renew };
  }

  removeResponseInterceptor() {
    this.context.handlers = passOn;
  }
}
