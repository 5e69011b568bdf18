import isEqual from 'fast-deep-equal';
import {
  concat,
  defer,
  EmptyError,
  firstValueFrom,
  forkJoin,
  from,
  map,
  mergeMap,
  type Observable,
  type ObservableInput,
  of,
  takeUntil,
  tap,
  timeout,
} from 'rxjs';
import { getFormatDateTime } from '@/common/dates/dateHelpers';
import * as User from '@/common/user/selectors';
import { reloadOpenScreens, showInfo, showPromt } from '@/core/requests/actions';
import {
  addSubject,
  addSubjectToQuestion,
  answerFailure,
  catchFailure,
  checkConnectionBefore,
  SUCCESS_CODE,
  traceFailure,
} from '@/core/requests/helpers';
import { inPlace } from '@/core/requests/inPlace';
import { isRefusal } from '@/core/server/failures';
import type { Action } from '@/core/store/action';
import type { StoreHandle } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { getXOLPaymentMethods, paymentMade } from '@/feature/purchases/paymentInfo/actions';
import { countInBooks$ } from '@/feature/purchases/payments/books';
import {
  isRelated,
  NEVER,
  NoRoom,
  type Note,
  type Noted,
  notesOf,
  showNoRoom,
} from '@/feature/purchases/payments/notes';
import { ask, type Doubt, hasAgreed } from '@/feature/purchases/payments/question';
import { formatAmount } from '@/feature/purchases/shop/amounts';

const texts = strings.xolShopStrings;

/**
 * Before a payment, the app loads the server's record of what the member already has or owes. If that takes longer than this
 * number of milliseconds, the request counts as failed.
 */
const PATIENCE = 8000;

/** What the member already has, according to the server's record. */
export type OnRecord = {
  /**
   * A number that grows with each payment: the number of sessions or agreements, 1 for a frozen membership, or the amount due
   * as a negative number.
   */
  count: number;
  /** Actions that replace the payment, because the member already has what the screen sells. */
  instead?: ObservableInput<Action>;
  /** Why this may be a second payment for the same thing. The member must confirm it before paying. */
  doubt?: string;
};

export type Payment<Answer> = {
  /**
   * The action that the button to pay has dispatched. If the member agrees to pay again, the action is dispatched again with
   * that answer.
   */
  asked: Action;
  /** The name of the purchase. If the member has left the checkout when a message appears, the message contains this name. */
  name?: string;
  /**
   * What the payment is for. The first subject names the server's record that the payment changes. Two payments that share a
   * subject may be for the same thing.
   */
  subjects: [string, ...string[]];
  record$: () => Observable<OnRecord>;
  /** By how much the payment increases `count` in the server's record. */
  adds: number;
  /**
   * Also searches the payment history for the same amount, because the record can't show whether the member has paid on another
   * device.
   */
  isInBooks?: boolean;
  /** The price on the screen, in dollars. 0 if it is free. */
  amount: number;
  /**
   * Loads the current price. Returns messages that must be shown instead of paying, or nothing if the price is still the same.
   */
  check$: () => Observable<Action[]>;
  /** The request that charges the member. */
  charge$: (note: Noted) => Observable<Answer>;
  /**
   * Returns the actions that follow a successful payment. `answer` is missing if the response was lost, but the server's record
   * shows the payment.
   */
  paid: (answer?: Answer) => ObservableInput<Action>;
  /** Returns the actions that show that nothing was charged, and why. */
  failed: (failure: unknown) => Action[];
};

const showUnconfirmed = (amount: number) =>
  amount ? showInfo(texts.paymentFailed, texts.defaultPaymentErrorText) : showInfo(texts.notConfirmed, texts.mayBeDone);

const describe = ({ id, amount, time }: Note, hasArrived: boolean): Doubt => {
  const [paidText, freeText] = hasArrived
    ? [texts.wentThrough, texts.doneBefore]
    : [texts.mayStillGoThrough, texts.mayStillBeDone];
  const at = getFormatDateTime(time);
  return { id: `${id} ${hasArrived}`, text: amount ? paidText(formatAmount(amount), at) : freeText(at) };
};

/**
 * The only way to send a request that charges a user. The server treats each request as a new payment. So a second press after
 * a lost response, after a kill, or on another device could charge twice. The server's record decides:
 *
 *     the record                   | noted on this device  | in the history since yesterday | the member
 *     -----------------------------|-----------------------|--------------------------------|------------------------
 *     shows the noted payment      | this purchase         |                                | sees that it is paid
 *     has what an old screen sells |                       |                                | sees that, or is asked
 *     can't be loaded              |                       | or it can't be loaded          | is asked
 *     doesn't show it              | anything for the same |                                | is asked
 *     doesn't show it              |                       | the same amount                | is asked
 *     doesn't show it              |                       |                                | pays
 *
 * A payment is noted on the device before it is sent. After a lost response the record is loaded again. If it doesn't show the
 * payment, the note stays. The answer "Pay now" is part of the repeated action and applies to the reasons that were shown, so
 * the member is asked again only about new reasons. The epics must process one payment at a time and drop presses in the
 * meantime.
 */
export const pay = <Answer>(
  { asked, name, subjects, record$, adds, isInBooks, amount, check$, charge$, paid, failed }: Payment<Answer>,
  store: StoreHandle,
  services: Services,
): Observable<Action> => {
  const notes = notesOf(User.id(store.getState(), true), services.persistor);
  const { selectors, whenClosed$ } = services.NavigationService;
  const findFront = () => selectors.getSnapshot()?.routes.at(-1)?.key;
  const checkout = findFront();
  /**
   * Cancels the payment if the member closes the checkout before anything is sent, and says so. Otherwise the member could
   * believe that the payment continues.
   */
  const whileOpen = <Value>(value$: Observable<Value>) =>
    checkout
      ? value$.pipe(takeUntil(whenClosed$(checkout).pipe(tap(() => services.InfoBlock.showNothingSentBlock()))))
      : value$;

  const nameIn = (action: Action) => {
    if (!name) return action;
    if (showPromt.match(action)) return addSubjectToQuestion(name, action);
    return showInfo.match(action) ? addSubject(name, action) : action;
  };

  const read$ = <Value>(value$: () => Observable<Value>) =>
    defer(value$).pipe(timeout(PATIENCE), catchFailure<Value | null>(null));
  const isThere = (note: Note, record: OnRecord | null) =>
    note.subjects[0] === subjects[0] && record?.count === note.until;

  const send = async (note: Noted): Promise<ObservableInput<Action>> => {
    const { answer, failure } = await firstValueFrom(charge$(note)).then(
      (answer) => ({ answer, failure: null }),
      (failure) => ({ answer: undefined, failure }),
    );
    if (failure instanceof EmptyError) throw failure;
    if (failure) {
      traceFailure(failure);
      const isRefused = isRefusal(failure);
      // Reloads the payment methods, because the refused one may have been deleted.
      const refuse = () => [...failed(failure), inPlace(getXOLPaymentMethods())];
      // An error code with the status of a success doesn't prove that nothing was charged. So the server's record decides.
      if (isRefused && failure.response.status !== SUCCESS_CODE) {
        await notes.remove([note]);
        return refuse();
      }
      if (!isThere(note, await firstValueFrom(read$(record$)))) {
        return [...(isRefused ? refuse() : [showUnconfirmed(amount)]), paymentMade(), reloadOpenScreens()];
      }
    }
    await notes.arrive([note]);
    return concat(
      [paymentMade()],
      defer(() => paid(answer)),
    );
  };

  const run = async (): Promise<ObservableInput<Action>> => {
    const before = await notes.read();
    const [record, booked] = await firstValueFrom(
      forkJoin([read$(record$), isInBooks && amount ? read$(() => countInBooks$(amount, services)) : of(0)]).pipe(
        whileOpen,
      ),
    );
    const related = before.open.filter((note) => isRelated(note, { subjects }));
    const isSame = (note: Note) => note.amount === amount && isEqual(note.subjects, subjects);
    // Several noted payments can match the count in the record, but it doesn't show which of them has arrived. So only one of
    // them counts as arrived.
    const there = related.filter((note) => isThere(note, record));
    const arrived = there.find(isSame) ?? there.at(0);
    /**
     * Marks the payment that was found in the server's record as arrived, then returns the actions in `next`. Not called if the
     * price has changed: then the member first sees the new price, and learns of the earlier payment at the next press.
     */
    const markArrivedThen = async (next: ObservableInput<Action>) => {
      if (arrived) await notes.arrive([arrived]);
      return next;
    };
    if (arrived && isSame(arrived)) {
      return markArrivedThen(
        concat(amount ? [showInfo(texts.alreadyPaid, texts.nothingMoreCharged)] : [], defer(paid)),
      );
    }
    if (record?.instead) return markArrivedThen(record.instead);

    // Checked last, so that the member never pays another price than the one on the screen.
    const changed = await firstValueFrom(check$().pipe(whileOpen));
    if (changed.length) return changed;

    const isRead = record !== null && booked !== null;
    const otherDoubts = [
      record?.doubt,
      booked ? texts.inBooks(formatAmount(amount), booked) : undefined,
      // If the record couldn't be loaded, the member is asked before paying. Doesn't ask this again after the member has agreed
      // to pay.
      isRead || hasAgreed(asked) ? undefined : texts.noRecord,
    ].flatMap((text) => (text ? { id: text, text } : []));
    const doubts = [...related.map((note) => describe(note, note === arrived)), ...otherDoubts];
    if (!doubts.every((one) => hasAgreed(asked, one))) return markArrivedThen([ask(asked, doubts, store, !amount)]);

    const until = record ? record.count + adds : NEVER;
    const written = await notes.begin([{ subjects, adds, until, amount }], before);
    // If another tab has paid in the meantime, starts again with the new notes.
    return written ? send(written[0]) : run();
  };

  return of(asked).pipe(
    checkConnectionBefore(() =>
      defer(run).pipe(
        answerFailure((failure): ObservableInput<Action>[] => {
          // The member has left the checkout or signed out.
          if (failure instanceof EmptyError) return [];
          return [failure instanceof NoRoom ? [showNoRoom()] : failed(failure)];
        }),
        // Adds the purchase's name to messages if the member has left the checkout. Checks this for each action, because a
        // booking that follows the payment takes time too.
        mergeMap((next) => from(next).pipe(map((one) => (findFront() === checkout ? one : nameIn(one))))),
      ),
    ),
  );
};
