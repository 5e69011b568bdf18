import type { AxiosProgressEvent } from 'axios';
import {
  catchError,
  defaultIfEmpty,
  defer,
  EMPTY,
  finalize,
  firstValueFrom,
  map,
  merge,
  mergeMap,
  Observable,
  of,
  tap,
  throwError,
} from 'rxjs';
import { formSent, getPressedForm } from '@/core/requests/pressedForm';
import { createSender, nameOf } from '@/core/server/changes';
import { markMaybeApplied } from '@/core/server/failures';
import { onlyAccepted } from '@/core/server/onlyAccepted';
import { RequestSender } from '@/core/server/RequestSender';
import { reception } from '@/core/server/reception';
import type {
  Addition,
  Change,
  EditedAddition,
  EditedChange,
  Lookup,
  NotedPayment,
  Removal,
  RequestFailure,
  RequestOptions,
  Result,
} from '@/core/server/types';
import { sentOnce } from '@/platform/http/sentOnce';
import { holdRestart } from '@/platform/restart/holdRestart';

/**
 * The only way to the servers. Feature services map each operation to a path and to the method that says what the request does:
 * `read$`, `set$`, `remove$`, `add$`, `charge$` or `sendOnce$`. The method decides what happens when the response gets lost.
 */
export class RequestService extends RequestSender {
  /**
   * The form on which the user pressed "Save". Only set in the copy of this service that sends the resulting change.
   */
  private readonly form?: string;

  /** Reads data and changes nothing. Unsubscribing cancels the request. */
  read$<Data = any>(request: RequestOptions) {
    return this.fetch$<Data>(request).pipe(
      tap({
        next: ({ data }) => {
          reception.answeredAt = Date.now();
          // The server can refuse with an error code although the HTTP status is a success.
          if ((data as { code?: number } | undefined)?.code) reception.refusedAt = Date.now();
        },
        error: ({ response }: Partial<RequestFailure>) => {
          reception[response ? 'refusedAt' : 'missedAt'] = Date.now();
        },
      }),
    );
  }

  read<Data = any>(request: RequestOptions) {
    return firstValueFrom(this.read$<Data>(request));
  }

  /**
   * Sets values. Retries the request if the response gets lost, so only use it for requests that can safely be sent twice. For a
   * record that others write, too, pass `read$`: the record is read before each try, and the user's edit is merged into it:
   *
   *     setNote$(id: number, edit: Edit<Note>) {
   *       return this.service.set$({
   *         url: paths.setNote,
   *         // Names the record in the queue of changes.
   *         record: records.note(id),
   *         read$: (own) => new NoteService(own).get$(id),
   *         edit,
   *         // If a colleague has rewritten this text, the user is shown it before it is overwritten.
   *         texts: ['text'],
   *         body: (note) => ({ id, ...note }),
   *       });
   *     }
   *
   * To add or remove one entry of a list, pass a function. A retry calls it again, so the entry may be there already:
   *
   *     edit: (all) => [...all.filter((one) => one !== name), ...(isHeld ? [name] : [])],
   *
   * Don't change a text in a list that way, since it would overwrite a colleague's text unread. Name it in `texts` and the entries' key
   * in `keys`. Or treat the entry as a record of its own: `read$` finds the entry, and `record` has its id.
   *
   * Without `read$` a `string` in the body needs `isPlain`, which says that it can't overwrite anybody's text.
   *
   * Emits a value when the change is done. Fails with the server's refusal, with `maybeApplied` if no response came, or with
   * `Superseded` if another change reports the result. `handleServerError` shows the right message for each. Completes without a value
   * only if the user has signed out.
   */
  set$<Data = any, Item = any>(change: Change<Item>): Observable<Result<Data>> {
    return this.change$(change);
  }

  /**
   * Removes a record. "Not found" counts as done. If others can add data that would be lost with the record, pass `read$` and `seen`, so
   * that the user is asked again: `seen: { comments: note.comments }`, not `seen: note`.
   */
  remove$<Data = any, Item = any>(change: Removal<Item>): Observable<Result<Data>> {
    return this.change$(change, true);
  }

  private change$(change: Removal, isRemoval = false) {
    const { record, replacesPending, affectsAllExisting, isOfGuest, read$, edit } = change;
    const validFor = change.validFor ?? (read$ && (isRemoval || edit) ? 'always' : 'aMinute');
    const isReadFirst = read$ !== undefined;
    const queued = { record, replacesPending, affectsAllExisting, validFor, isReadFirst, name: nameOf(change) };
    return this.asSender$((own) => {
      const { queues, unconfirmed } = this.context;
      return queues.enqueue$({ ...queued, send$: createSender(change, { ...own.tools(), isRemoval, unconfirmed }) });
    }, isOfGuest);
  }

  /**
   * Adds a record, or sends something to somebody. Sending it twice would add it twice. So `lookup` says how to find out whether the
   * record is there after the response got lost. `read` takes from the response what the caller needs:
   *
   *     addNote$(text: string, known: number[]) {
   *       return this.service.add$(
   *         { url: paths.addNote, body: { text } },
   *         // The ids of all notes at the time of the press. Load the list first: a missing list isn't an empty one.
   *         {
   *           mark: known,
   *           find$: (before) =>
   *             this.getAll$().pipe(map((all) => all.find((one) => one.text === text && !before.includes(one.id))?.id)),
   *         },
   *         ({ id }: { id: number }) => id,
   *       );
   *     }
   *
   * With a `record` the addition waits in that record's queue of changes, and may be built from the server's current record.
   */
  add$<Data = any, Answer = Data, Mark = unknown, Item = any>(
    addition: EditedAddition<Item>,
    lookup: Lookup<Answer, Mark> & { duplicateKey: NonNullable<unknown> },
    read?: (data: Data) => Answer,
  ): Observable<Answer>;
  add$<Data = any, Answer = Data, Mark = unknown>(
    addition: Addition,
    lookup: Lookup<Answer, Mark>,
    read?: (data: Data) => Answer,
  ): Observable<Answer>;
  add$<Data, Answer, Mark>(
    { record, ...addition }: Addition | EditedAddition<any>,
    lookup: Lookup<Answer, Mark>,
    read = (data: Data) => data as unknown as Answer,
  ) {
    const { additions, queues } = this.context;
    return this.asSender$((own) => {
      const isReadFirst = 'read$' in addition;
      const sent$ = isReadFirst
        ? defer(() => createSender(addition as EditedChange<any>, { ...own.tools(), unconfirmed: new Set() })(0))
        : own.write$<Data>(addition);
      const name = additions.nameOf(addition, lookup, own.form);
      const find$ = (mark: Mark) => own.whileSignedIn$(() => lookup.find$(mark));
      const add$ = () => additions.add$(name, { ...lookup, find$ }, () => sent$.pipe(map(({ data }) => read(data))));
      return record ? queues.enqueue$({ record, name, isReadFirst, isSentOnce: true, send$: add$ }) : add$();
    }).pipe(this.untilSignOut());
  }

  /**
   * Sends a payment. Use `pay` to call it: only `pay` can create the argument `_payment`, and it checks that nobody
   * pays twice.
   */
  charge$<Data = any>(request: RequestOptions, _payment: NotedPayment) {
    return this.asSender$(() => this.deliver$<Data>(request).pipe(finalize(holdRestart())));
  }

  /**
   * Sends a request whose result can't be looked up and which must not happen twice, such as an e-mail. There is no retry: the user
   * decides whether to send it again.
   */
  sendOnce$<Data = any>(request: RequestOptions) {
    return this.write$<Data>(request);
  }

  /**
   * Calls `send$` with a copy of this service that keeps the current user's headers, even if another user signs in
   * later, and the pressed form. Completes at once after a sign-out, since the request would be sent in the name of the
   * next user.
   */
  private asSender$<Value>(send$: (own: RequestService) => Observable<Value>, isOfGuest = false) {
    const form = getPressedForm();
    return defer(() => {
      if (this.context.isSignedOut && !isOfGuest) return EMPTY;
      const own: RequestService = Object.create(this, { sender: { value: this.headers }, form: { value: form } });
      return send$(own);
    });
  }

  /** The functions with which a change reads its record and sends its request. */
  private tools() {
    const { context } = this;
    /**
     * Starts the read request of a change, which may happen after the user's sign-out. While it starts, every other
     * request service throws an error, because it would send the token of the next user.
     */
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

  /**
   * Asks the server whether a record is there. Fails if the user has signed out, because other users can't see the
   * record.
   */
  private whileSignedIn$<Value>(look$: () => Observable<Value>) {
    const { signedOut, headers } = this.context;
    const failure = new Error('The user who could look has signed out');
    const left$ = this.headers === headers ? signedOut : of(headers);
    return merge(left$.pipe(mergeMap(() => throwError(() => failure))), look$().pipe(defaultIfEmpty(undefined)));
  }

  /**
   * Sends a change, and marks a failure without a response as `maybeApplied`. A failure isn't marked if the phone had no
   * connection during the whole request: then the request was never sent.
   */
  private write$<Data>(request: RequestOptions) {
    // Call `deliver$` here and not in `defer`: it reads the pressed form, which is known only during the press.
    const delivered$ = this.deliver$<Data>(request);
    return defer(() => {
      const { cutOffAt } = reception;
      const wasNeverSent = (failure: RequestFailure) =>
        cutOffAt > 0 && cutOffAt === reception.cutOffAt && !failure.response;
      return delivered$.pipe(
        catchError((failure) => throwError(() => (wasNeverSent(failure) ? failure : markMaybeApplied(failure)))),
      );
    });
  }

  /**
   * Sends a request that changes something. Tells `formSent` when a form's entries have been sent, and when the request
   * has ended.
   */
  private deliver$<Data>(request: RequestOptions) {
    const { form = getPressedForm() } = this;
    const report = (isOnItsWay: boolean) => form && formSent.next({ form, isOnItsWay });
    const onUploadProgress = ({ progress }: AxiosProgressEvent) => progress === 1 && report(true);
    return this.fetch$<Data>({ ...request, ...(form && { onUploadProgress }) }, sentOnce).pipe(
      onlyAccepted,
      finalize(() => report(false)),
    );
  }
}

declare module '@/core/store/state' {
  interface Services {
    /** Sends requests to the API host. */
    RequestService: RequestService;
  }
}
