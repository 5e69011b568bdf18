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
import { loadAnew, showInfo, showPromt } from '@/core/requests/actions';
import {
  answerFailure,
  askAbout,
  catchFailure,
  checkConnectionBefore,
  tellAbout,
  traceFailure,
} from '@/core/requests/helpers';
import { inPlace } from '@/core/requests/inPlace';
import { isRefusal } from '@/core/server/failures';
import type { Action } from '@/core/store/action';
import type { StoreHandle } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { getXOLPaymentMethods } from '@/feature/purchases/paymentInfo/actions';
import { countInBooks$ } from '@/feature/purchases/payments/books';
import {
  isRelated,
  NEVER,
  NoRoom,
  type Note,
  type Noted,
  notesOf,
  tellNoRoom,
} from '@/feature/purchases/payments/notes';
import { ask, type Doubt, hasAgreed } from '@/feature/purchases/payments/question';
import { formatAmount } from '@/feature/purchases/shop/amounts';

const texts = strings.xolShopStrings;

/** Milliseconds. What takes longer counts as not read. */
const PATIENCE = 8000;

/** What the member has by the club's own record. */
export type OnRecord = {
  /** So many sessions or agreements, or 1 for a membership that is frozen. What is owed counts below zero. */
  count: number;
  /** What comes in place of paying: what the old screen sells is theirs by now. */
  instead?: ObservableInput<Action>;
  /** What the member has to know before they pay for one more. */
  doubt?: string;
};

export type Payment<Answer> = {
  /** The member's press. With their yes to paying once more it comes again. */
  asked: Action;
  /** What is bought. Whoever looks at something else by the time of the answer reads it there. */
  name?: string;
  /** What is paid for. The first names the record that it changes; payments that share another may be for the same. */
  subjects: [string, ...string[]];
  record$: () => Observable<OnRecord>;
  /** How much more the record counts once it is paid. */
  adds: number;
  /** The club's books are asked for the same sum where the record can't tell whether the member has paid on another device. */
  isInBooks?: boolean;
  /** In dollars, as it stands on the screen; 0 for what is free. */
  amount: number;
  /** Asks what it costs now, and gives what the member has to know before paying. Nothing when all is as on the screen. */
  check$: () => Observable<Action[]>;
  /** The request that charges the member. */
  charge$: (note: Noted) => Observable<Answer>;
  /** Without an answer when the record shows it. */
  paid: (answer?: Answer) => ObservableInput<Action>;
  /** Tells that nothing was charged, and why. */
  failed: (failure: unknown) => Action[];
};

const tellUnconfirmed = (amount: number) =>
  amount ? showInfo(texts.paymentFailed, texts.defaultPaymentErrorText) : showInfo(texts.notConfirmed, texts.mayBeDone);

const describe = ({ id, amount, time }: Note, hasArrived: boolean): Doubt => {
  const [paidText, freeText] = hasArrived
    ? [texts.wentThrough, texts.doneBefore]
    : [texts.mayStillGoThrough, texts.mayStillBeDone];
  const at = getFormatDateTime(time);
  return { id: `${id} ${hasArrived}`, text: amount ? paidText(formatAmount(amount), at) : freeText(at) };
};

/**
 * The only way to send a request that charges somebody. To the club each is a payment of its own, so whoever presses again
 * after a lost answer, a kill, or on another device would pay twice. What is paid, the club's record says:
 *
 *     the record                   | noted on this device  | in the books since yesterday | the member
 *     -----------------------------|-----------------------|------------------------------|------------------------
 *     shows the noted payment      | this purchase         |                              | reads that it is paid
 *     has what an old screen sells |                       |                              | reads that, or is asked
 *     can't be read                |                       | or they can't be read        | is asked
 *     doesn't show it              | anything for the same |                              | is asked
 *     doesn't show it              |                       | the same sum                 | is asked
 *     doesn't show it              |                       |                              | pays
 *
 * A payment is noted before it is sent. After a lost answer the record is read once more; if it doesn't show the payment, the
 * note stays. A yes travels with the press and covers what the member has read, so only something new is asked after it.
 * The epics take one payment at a time, and drop what comes meanwhile.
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
   * Whoever closes the checkout before anything is sent has changed their mind, and may pay for something else at once. Others believe
   * that it goes on without them.
   */
  const whileOpen = <Value>(value$: Observable<Value>) =>
    checkout
      ? value$.pipe(takeUntil(whenClosed$(checkout).pipe(tap(() => services.InfoBlock.showNothingSentBlock()))))
      : value$;

  const nameIn = (told: Action) => {
    if (!name) return told;
    if (showPromt.match(told)) return askAbout(name, told);
    return showInfo.match(told) ? tellAbout(name, told) : told;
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
      if (isRefusal(failure)) {
        await notes.remove([note]);
        // The method may be gone by now, and would be refused again.
        return [...failed(failure), inPlace(getXOLPaymentMethods())];
      }
      if (!isThere(note, await firstValueFrom(read$(record$)))) return [tellUnconfirmed(amount), loadAnew()];
    }
    await notes.arrive([note]);
    return defer(() => paid(answer));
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
    // The record shows one payment, though it may be any of these.
    const there = related.filter((note) => isThere(note, record));
    const arrived = there.find(isSame) ?? there.at(0);
    /** Of a new price they read first, and of the payment at the next press. */
    const tell = async (next: ObservableInput<Action>) => {
      if (arrived) await notes.arrive([arrived]);
      return next;
    };
    if (arrived && isSame(arrived)) {
      return tell(concat(amount ? [showInfo(texts.alreadyPaid, texts.nothingMoreCharged)] : [], defer(paid)));
    }
    if (record?.instead) return tell(record.instead);

    // The price is asked last, so that nobody pays another one than that on the screen.
    const changed = await firstValueFrom(check$().pipe(whileOpen));
    if (changed.length) return changed;

    const isRead = record !== null && booked !== null;
    const told = [
      record?.doubt,
      booked ? texts.inBooks(formatAmount(amount), booked) : undefined,
      // Whoever wants to pay once more, whatever it was for, isn't asked again for that.
      isRead || hasAgreed(asked) ? undefined : texts.noRecord,
    ].flatMap((text) => (text ? { id: text, text } : []));
    const doubts = [...related.map((note) => describe(note, note === arrived)), ...told];
    if (!doubts.every((one) => hasAgreed(asked, one))) return tell([ask(asked, doubts, store, !amount)]);

    const until = record ? record.count + adds : NEVER;
    const written = await notes.begin([{ subjects, adds, until, amount }], before);
    // Whoever has paid in another tab meanwhile is where they were at the press.
    return written ? send(written[0]) : run();
  };

  return of(asked).pipe(
    checkConnectionBefore(() =>
      defer(run).pipe(
        answerFailure((failure): ObservableInput<Action>[] => {
          // They have gone back, or signed out.
          if (failure instanceof EmptyError) return [];
          return [failure instanceof NoRoom ? [tellNoRoom()] : failed(failure)];
        }),
        // A booking that follows takes its time, too.
        mergeMap((next) => from(next).pipe(map((one) => (findFront() === checkout ? one : nameIn(one))))),
      ),
    ),
  );
};
