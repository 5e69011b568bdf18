import { AxiosError, type AxiosInstance, type AxiosResponse } from 'axios';
import {
  catchError,
  defer,
  EMPTY,
  filter,
  firstValueFrom,
  from,
  map,
  mergeMap,
  NEVER,
  Observable,
  retry,
  switchMap,
  takeUntil,
  throwIfEmpty,
} from 'rxjs';
import { nameOf } from '@/core/server/changes';
import { appConstants } from '@/core/server/constants';
import {
  type AnswerHandler,
  type FailureHandler,
  passOn,
  RequestContext,
  type TokenRenewal,
} from '@/core/server/context';
import { onlyAccepted } from '@/core/server/onlyAccepted';
import { isOwnAddress, reach } from '@/core/server/reach';
import type { Addition, Change, Headers, Look, Noted, RequestOptions, Result } from '@/core/server/types';
import { withoutNulls } from '@/core/server/withoutNulls';
import { axios } from '@/platform/http/axios';

/** Gives a raw answer of the HTTP client the form that `fetch` gives: without a `null` anywhere. */
export const fetchJsonCompat = ({ data, status, headers, config }: AxiosResponse): Result => {
  // A network that wants a sign-in of its own answers anything with its page.
  if (String(headers['content-type']).startsWith('text/html')) {
    throw new AxiosError('A web page came instead of an answer', AxiosError.ERR_BAD_RESPONSE, config);
  }
  return { data: withoutNulls(data), status };
};

/** A whole address may come from a link, or from what others have written. */
const isOwn = ({ url }: Pick<RequestOptions, 'url'>) => !/^([a-z][\w+.-]*:)?\/\//i.test(url) || isOwnAddress(url);

/** An upload fails with the bare status. */
const statusOf = (failure: any) => (typeof failure === 'number' ? failure : failure?.response?.status);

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

  /** Reads something, and changes nothing. Whoever wants something newer unsubscribes, which cancels it. */
  read$<Data = any>(request: RequestOptions) {
    return this.fetch$<Data>(request);
  }

  read<Data = any>(request: RequestOptions) {
    return firstValueFrom(this.read$<Data>(request));
  }

  /**
   * Sets something: done twice it comes to the same. What others write, too, is read first, whenever it is sent. Without a value
   * it ends for whoever isn't signed in any more, and where a newer wish has outdated it.
   */
  set$<Data = any, Item = any>(change: Change<Item>): Observable<Result<Data>> {
    return this.change$(change);
  }

  /** Takes something away. What isn't there any more is gone, whoever has removed it. */
  remove$<Data = any, Item = any>(change: Change<Item>): Observable<Result<Data>> {
    return this.change$(change, true);
  }

  private change$(change: Change, isRemoval = false) {
    const { record, isLastWord, isUpToNow, isForGood, isOfGuest, read$ } = change;
    return this.inOwnName$(
      (sender) =>
        this.context.lines.wish$({
          record,
          isLastWord,
          isUpToNow,
          isReadAnew: read$ !== undefined,
          isNeverTooOld: isForGood || (read$ !== undefined && (isRemoval || change.edit !== undefined)),
          name: nameOf(change),
          send$: (tries) => {
            // What was read through a promise comes in nobody's name.
            const send$ = (request: RequestOptions) => this.context.inNameOf$(sender, this.write$(request));
            const sent$ = defer(() => this.context.changes.send$(change, { isRemoval, tries, send$ }));
            return this.context.inNameOf$(sender, sent$);
          },
        }),
      isOfGuest,
    );
  }

  /**
   * Adds something, or sends it to somebody. `read` takes from the answer what the caller needs. With a `record` it takes its
   * place among the changes of that, and may be made out of what is there by then: `look` then needs a `wish`.
   */
  add$<Data = any, Answer = Data, Mark = unknown, Item = any>(
    { record, ...request }: Addition<Item>,
    look: Look<Answer, Mark>,
    read = (data: Data) => data as unknown as Answer,
  ) {
    const { additions, lines } = this.context;
    const isReadAnew = 'read$' in request;
    return this.inOwnName$((sender) => {
      const inTheirName = <Value>(values: Observable<Value>) => this.context.inNameOf$(sender, values);
      const write$ = (options: RequestOptions) =>
        inTheirName(this.write$<Data>(options)).pipe(map(({ data }) => read(data)));
      // A sign-out ends the first reading.
      const send$ = () =>
        isReadAnew
          ? inTheirName(defer(request.read$)).pipe(
              throwIfEmpty(),
              retry(1),
              mergeMap((latest) => write$({ url: request.url, body: request.body(latest) })),
            )
          : write$(request);
      const find$ = (mark: Mark) => inTheirName(look.find$(mark));
      const name = additions.nameOf(request, look);
      const add$ = () => additions.add$(name, { ...look, find$ }, send$);
      return record ? lines.wish$({ record, name, isReadAnew, isSentOnce: true, send$: add$ }) : add$();
    }).pipe(this.untilSignOut());
  }

  /** Charges somebody. `pay` gives the note, and looks before anybody pays again. */
  charge$<Data = any>(request: RequestOptions, _note: Noted) {
    return this.inOwnName$(() => this.fetch$<Data>(request).pipe(onlyAccepted));
  }

  /**
   * Does what can't be looked up afterwards, and would happen again at a second time: an e-mail, a change to and fro. It is
   * sent once, and the user decides about another time.
   */
  tell$<Data = any>(request: RequestOptions) {
    return this.fetch$<Data>(request).pipe(onlyAccepted);
  }

  /** What follows from something that was begun before a sign-out would be done in the name of the next user, so it ends. */
  private inOwnName$<Value>(send$: (sender: Headers) => Observable<Value>, isOfGuest = false) {
    return defer(() => {
      const { isLeft, sender } = this.context;
      return isLeft && !isOfGuest ? EMPTY : send$(sender);
    });
  }

  /** A change is still heard of after the sign-out of its user, so that it can be sent again. */
  private write$<Data>(request: RequestOptions) {
    return this.fetch$<Data>(request, true).pipe(onlyAccepted);
  }

  /**
   * Sends the request when subscribed, and cancels it when unsubscribed. What was asked for a user who has signed out
   * meanwhile ends without a value, so that it can't end up with the next one; the request itself isn't cut off, since
   * it may carry what that user has just saved.
   */
  private fetch$<Data = any>(request: RequestOptions, outlivesSignOut = false) {
    return new Observable<Result<Data>>((subscriber) => {
      const { context } = this;
      const { sender } = context;
      const cancel = new AbortController();
      let abandoned = false;

      this.send(request, { ...sender }, cancel.signal)
        .then(
          (response) => context.handlers.answer(response),
          (failure) =>
            subscriber.closed || !isOwn(request) || !context.isPresent(sender)
              ? Promise.reject(failure)
              : context.handlers.failure(failure),
        )
        .then(fetchJsonCompat)
        .then(
          (result) =>
            context.inNameOf(sender, () => {
              subscriber.next(result);
              subscriber.complete();
            }),
          (failure) => context.inNameOf(sender, () => subscriber.error(failure)),
        );

      const signedOut: Observable<Headers> = outlivesSignOut || !sender.Authorization ? NEVER : context.signedOut;
      const signOut = signedOut.pipe(filter((left) => left === sender)).subscribe(() => {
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
    return JSON.parse(this.context.sender.Units ?? '{}');
  }

  buildHeaders(): Headers {
    return { ...this.context.sender };
  }

  /** An entry without a value is taken away. */
  updateHeaders(headers: Headers) {
    if (headers.Authorization) this.context.isLeft = false;
    for (const [name, value] of Object.entries(headers)) {
      if (value) this.context.present[name] = value;
      else this.removeHeader(name);
    }
  }

  /** Without "Authorization" nobody is signed in any more. */
  removeHeader(name: string) {
    if (name === 'Authorization') this.context.signOut();
    else delete this.context.present[name];
  }

  /** Settles when the server has heard all that was changed before the last sign-out, or can't. */
  allSent = () => this.context.allSent;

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
