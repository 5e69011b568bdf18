import { EMPTY, exhaustMap, filter, finalize, map, mergeMap, type Observable, of, switchMap } from 'rxjs';
import { loadOpenAnew } from '@/common/navigation/loadOpenAnew';
import { RouteNames } from '@/common/navigation/routeNames';
import { whileInView } from '@/common/user/whileInView';
import { catchFailure } from '@/core/requests/helpers';
import { inPlaceOf, isInPlace } from '@/core/requests/inPlace';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import {
  fetchingPaymentHistory,
  getSecondaryMembersForTheUser,
  getXOLPaymentHistory,
  getXOLPostTransactions,
  saveSecondaryMembersForTheUser,
  saveXOLPaymentHistory,
  saveXOLPostTransactions,
  updateXOLPaymentHistory,
  updateXOLPostTransactions,
} from '@/feature/purchases/paymentInfo/actions';
import { getPaginationPaymentHistoryRange, withOlder, withoutHeld } from '@/feature/purchases/paymentInfo/history';
import { selectedMember } from '@/feature/purchases/paymentInfo/selectors';
import type { PaymentHistory, PaymentHistoryWindow } from '@/feature/purchases/paymentInfo/types';

/** Some ten years: a server that always promises more isn't asked for ever. */
const MOST_EMPTY = 20;

/**
 * Loads the payments before those that are there, or the latest ones. Who pays once a year has requests without any in
 * between: nobody could ask for what comes after, so it is asked for at once.
 */
const loadWindow = <Entry>(
  load: (window: PaymentHistoryWindow) => Observable<Pick<PaymentHistory<Entry>, 'data' | 'hasMore'>>,
  held?: PaymentHistory<Entry>,
) => {
  const loadFrom = (base?: string, left = MOST_EMPTY): Observable<PaymentHistory<Entry>> => {
    const window = getPaginationPaymentHistoryRange(base);
    const { startDate } = window;
    return load(window).pipe(
      mergeMap((page) => {
        const isEmpty = !withoutHeld(held?.data, page.data).length;
        return isEmpty && page.hasMore && left > 0 ? loadFrom(startDate, left - 1) : of({ ...page, startDate });
      }),
    );
  };
  return loadFrom(held?.startDate);
};

const getXOLPaymentHistoryEpic: Epic = (actions, { getState }, { paymentInfoService, User }) =>
  actions.pipe(
    ofType(getXOLPaymentHistory),
    exhaustMap((asked) => {
      const { loadMore } = asked.payload;
      const userID = User.id(getState());
      const seen = getState().paymentInfo.paymentHistory[userID];
      const held = loadMore ? seen : undefined;
      if (loadMore && !held?.data.length) return EMPTY;
      const save = loadMore ? updateXOLPaymentHistory : saveXOLPaymentHistory;
      return loadWindow((window) => paymentInfoService.getXOLPaymentHistory$(window), held).pipe(
        map((page) => save({ ...(isInPlace(asked) ? withOlder(page, seen) : page), userID })),
        whileInView(actions),
        inPlaceOf(isInPlace(asked) && seen, {
          progress: (inProgressPaymentHistory) => fetchingPaymentHistory({ inProgressPaymentHistory }),
          fail: () => [],
        }),
      );
    }),
  );

/** Only repeats for the same member are dropped: whoever is chosen meanwhile takes the place of the one before. */
const getXOLPostTransactionsEpic: Epic = (actions, { getState }, { paymentInfoService, User }) => {
  let loading: number | string | undefined;
  return actions.pipe(
    ofType(getXOLPostTransactions),
    map((asked) => ({ asked, userID: asked.payload.memberId ?? User.id(getState()) })),
    filter(({ userID }) => userID !== loading),
    switchMap(({ asked, userID }) => {
      const { loadMore, memberId } = asked.payload;
      const seen = getState().paymentInfo.posTransactions[userID];
      const held = loadMore ? seen : undefined;
      if (loadMore && !held?.data.length) return EMPTY;
      loading = userID;
      const save = loadMore ? updateXOLPostTransactions : saveXOLPostTransactions;
      const load = (window: PaymentHistoryWindow) =>
        paymentInfoService
          .getXOLPOSTransactions$(window, memberId)
          .pipe(map(({ data, hasMore }) => ({ data: data.toReversed(), hasMore })));
      return loadWindow(load, held).pipe(
        map((page) => save({ ...(isInPlace(asked) ? withOlder(page, seen) : page), userID })),
        whileInView(actions),
        inPlaceOf(isInPlace(asked) && seen, {
          progress: (inProgressPOSTransactions) => fetchingPaymentHistory({ inProgressPOSTransactions }),
          fail: () => [],
        }),
        finalize(() => {
          loading = undefined;
        }),
      );
    }),
  );
};

const getSecondaryMembersEpic: Epic = (actions, _store, { paymentInfoService }) =>
  actions.pipe(
    ofType(getSecondaryMembersForTheUser),
    switchMap(() =>
      paymentInfoService.getSecondaryMembersForTheUser$().pipe(map(saveSecondaryMembersForTheUser), catchFailure()),
    ),
  );

const { PaymentHistoryReimagined, PaymentHistoryXOL } = RouteNames;

/** What a member has paid. */
export const historyEpics = combineEpics(
  getXOLPaymentHistoryEpic,
  getXOLPostTransactionsEpic,
  getSecondaryMembersEpic,
  loadOpenAnew([PaymentHistoryXOL, PaymentHistoryReimagined], (_params, state) => [
    getXOLPaymentHistory(),
    getXOLPostTransactions(false, selectedMember(state)?.memberId),
  ]),
);
