import {
  catchError,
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
  timeout,
} from 'rxjs';
import { getFormatDateTime } from '@/common/dates/dateHelpers';
import * as User from '@/common/user/selectors';
import { showInfo, showPromt } from '@/core/requests/actions';
import { answerFailure, catchFailure, checkConnectionBefore, traceFailure } from '@/core/requests/helpers';
import { isRefusal } from '@/core/server/isRefusal';
import type { Action } from '@/core/store/action';
import type { StoreHandle } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { haveChanged, PATIENCE, readBooks$ } from '@/feature/purchases/payments/books';
import { isRecent, type KnownNote, type Noted, notesOf, type PaymentNote } from '@/feature/purchases/payments/notes';
import { formatAmount } from '@/feature/purchases/shop/amounts';

const texts = strings.xolShopStrings;

export type Payment<Answer> = {
  /** The member's press. It comes again when they want to pay once more. */
  asked: Action;
  /** What is paid for: the dues, a plan, these sessions. Whatever else would pay for that has the same subject. */
  subject: string;
  /** The subjects of other payments that would pay for a part of it, or for more. While one is open the member is asked. */
  also?: string[];
  /** What is bought, where the club's books may name it. */
  name?: string;
  /** Nobody buys it twice within a day: not even when another phone has paid, and the club's record doesn't show it yet. */
  isOnce?: true;
  /** In dollars, as it stands on the screen; 0 for what is free. */
  amount: number;
  /**
   * Asks whether it can still be bought, and gives what the member has to know when it can't: the screen may be old, and they
   * may have it from another phone by now. `null` for what can be bought at any time, and where `check$` tells it.
   */
  change$: (() => Observable<Action[]>) | null;
  /** Asks what it costs now, and gives what the member has to know before paying. Nothing when all is as on the screen. */
  check$: () => Observable<Action[]>;
  /** The request that charges the member. */
  charge$: (note: Noted) => Observable<Answer>;
  /** What else the club keeps that changes with the payment, besides its lists of payments. */
  record$?: () => Observable<unknown>;
  /** Without an answer when the payment was found in the club's books, or was made in another tab. */
  paid: (answer?: Answer) => ObservableInput<Action>;
  /** Tells that nothing was charged, and why. */
  failed: (failure: unknown) => Action[];
};

/** A payment that can't be noted isn't sent. */
class NoRoom extends Error {}

const tellUnconfirmed = ({ amount }: PaymentNote) =>
  amount ? showInfo(texts.paymentFailed, texts.defaultPaymentErrorText) : showInfo(texts.notConfirmed, texts.mayBeDone);

/** A change that was free is done, and that is all there is to say. */
const tellAlreadyPaid = ({ amount, time }: PaymentNote) =>
  amount ? [showInfo(texts.alreadyPaid, texts.nothingMoreCharged(formatAmount(amount), getFormatDateTime(time)))] : [];

/** `isPaid` is "elsewhere" when another phone has paid: the club's lists know the day and not the time. */
const askAgain = ({ amount, time }: PaymentNote, isPaid: boolean | 'elsewhere', onPress: () => void) => {
  const at = getFormatDateTime(time);
  const [paidText, freeText] = isPaid
    ? [isPaid === 'elsewhere' ? texts.paidElsewhere : texts.paidBefore, texts.doneBefore]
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
 * 1. Nobody pays for what they have by now, or another price than the one on the screen. The price is asked last.
 * 2. The payment is noted on the device before it is sent. Only an answer settles it.
 * 3. Until then the next payment for the same first looks into the club's books, and else asks the member. Of one that was
 *    made on another day it always asks: it may have been for another month.
 * 4. Tabs share their notes. Who finds another tab's when about to write starts anew, and no tab waits for another.
 *
 * The epics take one payment at a time, and drop what comes meanwhile.
 */
export const pay = <Answer>(
  { asked, subject, also, name, isOnce, amount, change$, check$, charge$, record$, paid, failed }: Payment<Answer>,
  { dispatch, getState }: StoreHandle,
  services: Services,
): Observable<Action> => {
  const userID = User.id(getState(), true);
  const notes = notesOf(userID);
  const aim = { subject, also };
  const pressed = new Date().toISOString();
  const isOwn = (one: KnownNote) => one.subject === subject;

  /** What can be fetched again makes room for a note. */
  const keep = async <Result>(write: () => Promise<Result>) => {
    try {
      return await write().catch(async (failure) => {
        traceFailure(failure);
        await services.persistor.makeRoom();
        return write();
      });
    } catch {
      throw new NoRoom('A payment could not be noted');
    }
  };

  /** A note that can't be settled leads to a question too many, never to a payment. */
  const settle = (one: KnownNote) =>
    notes
      .replace(one, ({ time, also: others }) => ({
        amount: one.note.amount,
        time,
        also: others,
        before: [],
        paid: new Date().toISOString(),
      }))
      .catch(() => notes.remove(one.subject))
      .catch(traceFailure);
  const end$ = (one: KnownNote, answer?: Answer) => from(settle(one)).pipe(mergeMap(() => paid(answer)));

  const hasGoneThrough$ = (one: KnownNote) =>
    one.note.paid
      ? of(true)
      : readBooks$(one.note, services, isOwn(one) ? record$ : undefined).pipe(
          map((books) => haveChanged(one.note.before, books)),
        );

  /** The question may outlast a sign-out, or a payment that was made meanwhile. */
  const payAgain = async (last: KnownNote) => {
    if (User.id(getState(), true) !== userID) return;
    const { time, paid: wasPaid } = last.note;
    const now = await notes.replace(last, (note) => (note.paid === wasPaid ? { ...note, mayRepeat: true } : note));
    if (now && (now.time !== time || now.mayRepeat)) return;
    dispatch(now && now.paid !== wasPaid ? ask({ ...last, note: now }, true) : asked);
  };
  const ask = (last: KnownNote, isPaid: boolean | 'elsewhere'): Action =>
    askAgain(last.note, isPaid, () => void payAgain(last).catch(traceFailure));

  const send$ = (note: Noted, last?: PaymentNote) => {
    const sent = { subject, note };
    // The payment before this one is still open.
    const putBack = () => notes.replace(sent, () => (last && !last.paid ? { ...last, mayRepeat: undefined } : null));
    return charge$(note).pipe(
      map((answer) => end$(sent, answer)),
      catchError((failure) => {
        traceFailure(failure);
        if (isRefusal(failure)) return of(from(putBack().catch(traceFailure)).pipe(mergeMap(() => failed(failure))));
        return hasGoneThrough$(sent).pipe(map((isPaid) => (isPaid ? end$(sent) : of(tellUnconfirmed(note)))));
      }),
      mergeMap((end) => end),
    );
  };

  /** Gives what the member has to know in place of a payment, or the payment. */
  const prepare = async (): Promise<Observable<Action>> => {
    const known = await notes.find(aim);
    const now = new Date().toISOString();
    /**
     * Of what is settled only what the member couldn't know, and of other subjects nothing old. A clock that was put back
     * keeps nobody from paying.
     */
    const isOpen = (one: KnownNote) => {
      const { paid: end } = one.note;
      return end ? pressed < end && end <= now : isOwn(one) || isRecent(one.note);
    };
    for (const one of known.filter(isOpen)) {
      const isPaid = await firstValueFrom(hasGoneThrough$(one));
      if (isPaid && isOwn(one) && isRecent(one.note)) return concat(end$(one), tellAlreadyPaid(one.note));
      if (!one.note.mayRepeat) return of(ask(one, isPaid));
    }

    const last = known.find(isOwn)?.note;
    const payment = { amount, name, also, time: new Date().toISOString() };
    // What can't be asked keeps nobody from paying.
    const changed$ = change$ ? defer(change$).pipe(timeout(PATIENCE), catchFailure<Action[]>([])) : of([]);
    const [before, changed] = await firstValueFrom(forkJoin([readBooks$(payment, services, record$), changed$]));
    if (changed.length) return from(changed);

    const begin = (note: PaymentNote) => keep(() => notes.begin(aim, note, known));
    const isInBooks = amount > 0 && before.slice(0, 2).some(Boolean);
    if (isOnce && isInBooks && !last?.mayRepeat) {
      const note = await begin({ ...payment, before, paid: payment.time });
      return note ? of(ask({ subject, note }, 'elsewhere')) : prepare();
    }
    const told = await firstValueFrom(check$());
    if (told.length) return from(told);
    const note = await begin({ ...payment, before });
    // Whoever has paid in another tab meanwhile is where they were at the press.
    return note ? send$(note, last) : prepare();
  };

  return of(subject).pipe(
    checkConnectionBefore(() =>
      defer(prepare).pipe(
        answerFailure((failure) => {
          // They have signed out meanwhile.
          if (failure instanceof EmptyError) return [];
          return [from(failure instanceof NoRoom ? [showInfo(texts.noRoom, texts.noRoomText)] : failed(failure))];
        }),
        mergeMap((next) => next),
      ),
    ),
  );
};
