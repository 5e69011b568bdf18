import { catchError, concat, defer, from, map, mergeMap, type Observable, type ObservableInput, of } from 'rxjs';
import { getFormatDateTime } from '@/common/dates/dateHelpers';
import * as User from '@/common/user/selectors';
import { showInfo, showPromt } from '@/core/requests/actions';
import { isRefusal } from '@/core/requests/addOnce';
import { answerFailure, checkConnectionBefore, traceFailure } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import type { StoreHandle } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { haveChanged, readBooks$ } from '@/feature/purchases/payments/books';
import { isRecent, type Noted, notesOf, type PaymentNote } from '@/feature/purchases/payments/notes';
import { formatAmount } from '@/feature/purchases/shop/amounts';

const texts = strings.xolShopStrings;

export type Payment<Answer> = {
  /** The member's press. It comes again when they want to pay once more. */
  asked: Action;
  /** What is paid for: the dues, a plan, this appointment. Whatever else would pay for that has the same subject. */
  subject: string;
  /** In dollars, as it stands on the screen; 0 for what is free. */
  amount: number;
  /** Asks what it costs now, and gives what the member has to know before paying. Nothing when all is as on the screen. */
  check$: () => Observable<Action[]>;
  /** The request that charges the member. */
  charge$: (note: Noted) => Observable<Answer>;
  /** What else the club keeps that changes with the payment, besides its lists of payments. */
  record$?: () => Observable<unknown>;
  /** Without an answer when the payment was found in the club's books. */
  paid: (answer?: Answer) => ObservableInput<Action>;
  /** Tells that nothing was charged, and why. */
  failed: (failure: unknown) => Action[];
};

const tellUnconfirmed = ({ amount }: PaymentNote) =>
  amount ? showInfo(texts.paymentFailed, texts.defaultPaymentErrorText) : showInfo(texts.notConfirmed, texts.mayBeDone);

/** A change that was free is done, and that is all there is to say. */
const tellAlreadyPaid = ({ amount, time }: PaymentNote) =>
  amount ? [showInfo(texts.alreadyPaid, texts.nothingMoreCharged(formatAmount(amount), getFormatDateTime(time)))] : [];

const askAgain = ({ amount, time }: PaymentNote, isPaid: boolean, onPress: () => void) => {
  const at = getFormatDateTime(time);
  const [paidText, freeText] = isPaid
    ? [texts.paidBefore, texts.doneBefore]
    : [texts.payAgainText, texts.mayStillBeDone];
  const cancel = { text: strings.dialogs.cancel, style: 'cancel' } as const;
  return amount
    ? showPromt(texts.payAgain, paidText(formatAmount(amount), at), [cancel, { text: texts.payNow, onPress }])
    : showPromt(texts.tryOnceMore, freeText(at), [cancel, { text: strings.dialogs.yes, onPress }]);
};

/**
 * The only way to send a request that charges somebody. To the club each is a payment of its own, so whoever presses again
 * after a lost answer, a kill or a gateway that gave up while the club went on would pay twice. Hence:
 *
 * 1. Nobody pays another price than the one on the screen.
 * 2. The payment is noted on the device before it is sent. Only an answer settles it.
 * 3. Until then the next payment for the same first looks into the club's books, and else asks the member. Of one that was
 *    made on another day it always asks: it may have been for another month.
 *
 * The epics take one payment at a time, and drop what comes meanwhile.
 */
export const pay = <Answer>(
  { asked, subject, amount, check$, charge$, record$, paid, failed }: Payment<Answer>,
  { dispatch, getState }: StoreHandle,
  services: Services,
): Observable<Action> => {
  const userID = User.id(getState(), true);
  const notes = notesOf(userID);
  /** A note that can't be removed leads to a question too many, never to a payment. */
  const settle = () => notes.remove(subject).catch(traceFailure);
  const isInBooks$ = (note: PaymentNote) =>
    readBooks$(note, services, record$).pipe(map((books) => haveChanged(note.before, books)));

  const note$ = defer(() => {
    const payment = { amount, time: new Date().toISOString() };
    return readBooks$(payment, services, record$).pipe(
      map((before): PaymentNote => ({ ...payment, before })),
      mergeMap((note) => notes.write(subject, note)),
    );
  });

  const send$ = (note: Noted, last: PaymentNote | null) => {
    const end$ = (then: () => ObservableInput<Action>) => from(settle()).pipe(mergeMap(then));
    // The payment before this one is still open.
    const putBack = async () => last && (await notes.write(subject, { ...last, mayRepeat: undefined }));
    return charge$(note).pipe(
      map((answer) => end$(() => paid(answer))),
      catchError((failure) => {
        traceFailure(failure);
        if (isRefusal(failure)) {
          return of(end$(() => from(putBack().catch(traceFailure)).pipe(mergeMap(() => failed(failure)))));
        }
        return isInBooks$(note).pipe(map((isPaid) => (isPaid ? end$(() => paid()) : of(tellUnconfirmed(note)))));
      }),
      mergeMap((end) => end),
    );
  };

  /** What comes before the charge: what the member has to know in its place, or the note of it. */
  const prepare$ = (last: PaymentNote | null): Observable<Observable<Action>> => {
    const start$ = defer(check$).pipe(
      mergeMap((told) => (told.length ? of(from(told)) : note$.pipe(map((note) => send$(note, last))))),
    );
    if (!last) return start$;
    // The question may outlast a sign-out, or a payment that was made meanwhile.
    const payAgain = async () => {
      const note = await notes.read(subject);
      if (User.id(getState(), true) !== userID || note?.time !== last.time || note.mayRepeat) return;
      await notes.write(subject, { ...note, mayRepeat: true });
      dispatch(asked);
    };
    return isInBooks$(last).pipe(
      mergeMap((isPaid) => {
        if (isPaid && isRecent(last)) {
          return of(concat(from(settle()).pipe(mergeMap(() => paid())), tellAlreadyPaid(last)));
        }
        return last.mayRepeat ? start$ : of(of(askAgain(last, isPaid, () => void payAgain().catch(traceFailure))));
      }),
    );
  };

  return of(subject).pipe(
    checkConnectionBefore(() =>
      from(notes.read(subject)).pipe(
        mergeMap(prepare$),
        answerFailure((failure) => [from(failed(failure))]),
        mergeMap((next) => next),
      ),
    ),
  );
};
