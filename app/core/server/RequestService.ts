import { AxiosError, type AxiosInstance, type AxiosProgressEvent, type AxiosResponse } from 'axios';
import {
  catchError,
  defaultIfEmpty,
  defer,
  EMPTY,
  filter,
  finalize,
  firstValueFrom,
  from,
  map,
  merge,
  mergeMap,
  NEVER,
  Observable,
  of,
  switchMap,
  takeUntil,
  tap,
  throwError,
} from 'rxjs';
import { formSent, getPressedForm } from '@/core/requests/pressedForm';
import { createSender, nameOf } from '@/core/server/changes';
import { appConstants } from '@/core/server/constants';
import {
  type AnswerHandler,
  type FailureHandler,
  passOn,
  RequestContext,
  type TokenRenewal,
} from '@/core/server/context';
import { markUnanswered } from '@/core/server/failures';
import { onlyAccepted } from '@/core/server/onlyAccepted';
import { isOwnAddress, reach } from '@/core/server/reach';
import { reception } from '@/core/server/reception';
import { readServerClock } from '@/core/server/serverClock';
import type {
  Addition,
  Change,
  EditedAddition,
  EditedChange,
  Headers,
  Look,
  Noted,
  Removal,
  RequestFailure,
  RequestOptions,
  Result,
} from '@/core/server/types';
import { withoutNulls } from '@/core/server/withoutNulls';
import { axios } from '@/platform/http/axios';
import { sentOnce } from '@/platform/http/sentOnce';
import { holdRestart } from '@/platform/restart/holdRestart';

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
  private readonly http: { client?: AxiosInstance } = {};
  /** Given to a service that asks in the name of whoever was signed in when it was made, also when they have signed out since. */
  private readonly sender?: Headers;
  /** Given, too, where a form's "Save" has led to that. */
  private readonly form?: string;

  constructor(
    readonly host: string,
    private readonly context = new RequestContext(),
    private readonly prepare?: (client: AxiosInstance) => void,
  ) {}

  /** Made for the first request: a start evaluates nothing of the HTTP client before. */
  get client() {
    if (!this.http.client) {
      this.http.client = axios.create({ timeout: appConstants.RequestTimeout });
      this.prepare?.(this.http.client);
    }
    return this.http.client;
  }

  /** Reads something, and changes nothing. Whoever wants something newer unsubscribes, which cancels it. */
  read$<Data = any>(request: RequestOptions) {
    return this.fetch$<Data>(request).pipe(
      tap({
        next: () => {
          reception.answeredAt = Date.now();
        },
        error: ({ response }: Partial<RequestFailure>) => {
          if (!response) reception.missedAt = Date.now();
        },
      }),
    );
  }

  read<Data = any>(request: RequestOptions) {
    return firstValueFrom(this.read$<Data>(request));
  }

  /**
   * Sets something: done twice it comes to the same. What others write, too, is read first, whenever it is sent, and the user's
   * edit laid over that:
   *
   *     setNote$(id: number, edit: Edit<Note>) {
   *       return this.service.set$({
   *         url: paths.setNote,
   *         // Its place in the list of all that is changed.
   *         record: records.note(id),
   *         read$: (own) => new NoteService(own).get$(id),
   *         edit,
   *         // Nobody replaces unread what others have written there.
   *         texts: ['text'],
   *         body: (note) => ({ id, ...note }),
   *       });
   *     }
   *
   * One entry of a list that others write is put in, or taken out, of whatever is there by then. It may be there already:
   *
   *     edit: (all) => [...all.filter((one) => one !== name), ...(isHeld ? [name] : [])],
   *
   * A text in a list isn't changed so: it would replace unread what others have written. `texts` names it like any other, where
   * `keys` tell the entries apart. Or it is a record of its own: `read$` finds its entry, and `record` tells it from the others.
   *
   * What is set as it is, without `read$`, may hold nobody else's words: so a `string` in the body asks for `isPlain`.
   *
   * A value says that it is done. It fails with the server's refusal; with `mayBeDone`, where it has left and no answer came; or
   * with `ToldElsewhere`, where another wish tells. `handleServerError` knows what to say of each. Only for whoever isn't signed
   * in any more it ends without a word.
   */
  set$<Data = any, Item = any>(change: Change<Item>): Observable<Result<Data>> {
    return this.change$(change);
  }

  /**
   * Takes something away. What isn't there any more is gone, whoever has removed it. Where others can put something in that its
   * user would lose with it, `read$` and `seen` have them asked anew: `seen: { comments: note.comments }`, not `seen: note`.
   */
  remove$<Data = any, Item = any>(change: Removal<Item>): Observable<Result<Data>> {
    return this.change$(change, true);
  }

  private change$(change: Removal, isRemoval = false) {
    const { record, isLastWord, isUpToNow, isOfGuest, read$, edit } = change;
    const holds = change.holds ?? (read$ && (isRemoval || edit) ? 'always' : 'aMinute');
    const wish = { record, isLastWord, isUpToNow, holds, isReadFirst: read$ !== undefined, name: nameOf(change) };
    return this.inOwnName$((own) => {
      const { lines, unsure } = this.context;
      return lines.wish$({ ...wish, send$: createSender(change, { ...own.way(), isRemoval, unsure }) });
    }, isOfGuest);
  }

  /**
   * Adds something, or sends it to somebody. `look` says how the server is asked whether it is there, since its answer may get
   * lost; `read` takes from the answer what the caller needs:
   *
   *     addNote$(text: string, known: number[]) {
   *       return this.service.add$(
   *         { url: paths.addNote, body: { text } },
   *         // All that were there at the press. A list that isn't loaded isn't empty.
   *         {
   *           mark: known,
   *           find$: (before) =>
   *             this.getAll$().pipe(map((all) => all.find((one) => one.text === text && !before.includes(one.id))?.id)),
   *         },
   *         ({ id }: { id: number }) => id,
   *       );
   *     }
   *
   * With a `record` it takes its place among the changes of that, and may be made out of what is there by then.
   */
  add$<Data = any, Answer = Data, Mark = unknown, Item = any>(
    addition: EditedAddition<Item>,
    look: Look<Answer, Mark> & { wish: NonNullable<unknown> },
    read?: (data: Data) => Answer,
  ): Observable<Answer>;
  add$<Data = any, Answer = Data, Mark = unknown>(
    addition: Addition,
    look: Look<Answer, Mark>,
    read?: (data: Data) => Answer,
  ): Observable<Answer>;
  add$<Data, Answer, Mark>(
    { record, ...addition }: Addition | EditedAddition<any>,
    look: Look<Answer, Mark>,
    read = (data: Data) => data as unknown as Answer,
  ) {
    const { additions, lines } = this.context;
    return this.inOwnName$((own) => {
      const isReadFirst = 'read$' in addition;
      const sent$ = isReadFirst
        ? defer(() => createSender(addition as EditedChange<any>, { ...own.way(), unsure: new Set() })(0))
        : own.write$<Data>(addition);
      const name = additions.nameOf(addition, look, own.form);
      const find$ = (mark: Mark) => own.whileSignedIn$(() => look.find$(mark));
      const add$ = () => additions.add$(name, { ...look, find$ }, () => sent$.pipe(map(({ data }) => read(data))));
      return record ? lines.wish$({ record, name, isReadFirst, isSentOnce: true, send$: add$ }) : add$();
    }).pipe(this.untilSignOut());
  }

  /** Charges somebody. `pay` gives the note, and looks before anybody pays again. */
  charge$<Data = any>(request: RequestOptions, _note: Noted) {
    return this.inOwnName$(() => this.deliver$<Data>(request).pipe(finalize(holdRestart())));
  }

  /**
   * Does what can't be looked up afterwards, and would happen again at a second time: an e-mail, a change to and fro. It is
   * sent once, and the user decides about another time.
   */
  tell$<Data = any>(request: RequestOptions) {
    return this.write$<Data>(request);
  }

  /** What follows from something that was begun before a sign-out would be done in the name of the next user, so it ends. */
  private inOwnName$<Value>(send$: (own: RequestService) => Observable<Value>, isOfGuest = false) {
    const form = getPressedForm();
    return defer(() => {
      if (this.context.isLeft && !isOfGuest) return EMPTY;
      const own: RequestService = Object.create(this, { sender: { value: this.headers }, form: { value: form } });
      return send$(own);
    });
  }

  /** How a change asks for what it needs, and is sent. */
  private way() {
    const { context } = this;
    /** What it asked by another way would be that of whoever is signed in by then. */
    const ask$ = <Answer>(run$: (own: RequestService) => Observable<Answer>) =>
      new Observable<Answer>((subscriber) => {
        context.isChangeAsking = true;
        try {
          return run$(this).subscribe(subscriber);
        } finally {
          context.isChangeAsking = false;
        }
      });
    return { ask$, write$: (request: RequestOptions) => this.write$(request), readTexts: context.readTexts };
  }

  private get headers() {
    if (this.sender) return this.sender;
    if (this.context.isChangeAsking) throw new Error('A change asks through the service that it is given');
    return this.context.present;
  }

  /** Looks for something on behalf of a user. Once they have signed out, nobody can say any more whether it is there. */
  private whileSignedIn$<Value>(look$: () => Observable<Value>) {
    const { signedOut, present } = this.context;
    const failure = new Error('Whoever could look has signed out');
    const left$ = this.headers === present ? signedOut : of(present);
    return merge(left$.pipe(mergeMap(() => throwError(() => failure))), look$().pipe(defaultIfEmpty(undefined)));
  }

  /**
   * A change is still heard of after the sign-out of its user, so that it can be sent again. Where there was no connection all the
   * time it has surely not left, and nobody reads that it may be done.
   */
  private write$<Data>(request: RequestOptions) {
    // It belongs to the form that is being pressed now.
    const delivered$ = this.deliver$<Data>(request);
    return defer(() => {
      const { cutOffAt } = reception;
      const hasStayed = (failure: RequestFailure) =>
        cutOffAt > 0 && cutOffAt === reception.cutOffAt && !failure.response;
      return delivered$.pipe(
        catchError((failure) => throwError(() => (hasStayed(failure) ? failure : markUnanswered(failure)))),
      );
    });
  }

  /** Also says, of what a form saves, when it has left the phone. */
  private deliver$<Data>(request: RequestOptions) {
    const { form = getPressedForm() } = this;
    const tell = (isOnItsWay: boolean) => form && formSent.next({ form, isOnItsWay });
    const onUploadProgress = ({ progress }: AxiosProgressEvent) => progress === 1 && tell(true);
    return this.fetch$<Data>({ ...request, ...(form && { onUploadProgress }) }, sentOnce).pipe(
      onlyAccepted,
      finalize(() => tell(false)),
    );
  }

  /**
   * Sends the request when subscribed, and cancels it when unsubscribed. What was asked for a user who has signed out
   * meanwhile ends without a value, so that it can't end up with the next one, unless it belongs to a change; the request
   * itself isn't cut off, since it may carry what that user has just saved.
   */
  private fetch$<Data = any>(request: RequestOptions, more: Headers = {}) {
    return new Observable<Result<Data>>((subscriber) => {
      const { context, headers: sender } = this;
      const cancel = new AbortController();
      let abandoned = false;
      const askedAt = Date.now();

      this.send(request, { ...sender, ...more }, cancel.signal)
        .then(
          (response) => {
            if (isOwn(request)) readServerClock(response.headers.date, askedAt);
            return context.handlers.answer(response);
          },
          (failure) =>
            subscriber.closed || !isOwn(request) || sender !== context.present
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
    return JSON.parse(this.headers.Units ?? '{}');
  }

  buildHeaders(): Headers {
    return { ...this.headers };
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
