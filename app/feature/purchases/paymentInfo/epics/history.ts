import { filter, finalize, map, mergeMap, type Observable, of, switchMap, takeUntil } from 'rxjs';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { RouteNames } from '@/common/navigation/routeNames';
import { untilUserSwitched } from '@/common/user/untilUserSwitched';
import { catchFailure } from '@/core/requests/helpers';
import { inPlaceOf, isInPlace } from '@/core/requests/inPlace';
import type { Action } from '@/core/store/action';
import { type ActionStream, combineEpics, type Epic, ofType } from '@/core/store/epics';
import {
  fetchingPaymentHistory,
  getSecondaryMembersForTheUser,
  getXOLPaymentHistory,
  getXOLPostTransactions,
  paymentMade,
  saveSecondaryMembersForTheUser,
  saveXOLPaymentHistory,
  saveXOLPostTransactions,
  updateXOLPaymentHistory,
  updateXOLPostTransactions,
} from '@/feature/purchases/paymentInfo/actions';
import { getPaginationPaymentHistoryRange, withOlder, withoutHeld } from '@/feature/purchases/paymentInfo/history';
import { selectedMember } from '@/feature/purchases/paymentInfo/selectors';
import type { HistoryPage, PaymentHistory, PaymentHistoryWindow } from '@/feature/purchases/paymentInfo/types';

/**
 * After this many periods without payments, the search for older payments stops. That is about ten years. Needed in case the
 * server always says that there are more.
 */
const MOST_EMPTY = 20;

type Found<Entry> = Pick<PaymentHistory<Entry>, 'data' | 'hasMore'>;

/**
 * Loads the payments before the `held` ones, or the latest if there are none. If a period has no new payments, continues with
 * the period before it. Otherwise the list wouldn't grow, and the user couldn't scroll to load the next page.
 */
const loadWindow = <Entry>(
  load: (window: PaymentHistoryWindow) => Observable<Found<Entry>>,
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

type List<Asked, Entry> = {
  /** Whose payments to load, and the payments that are already loaded. */
  find: (asked: Asked) => { userID: number | string; seen?: PaymentHistory<Entry> };
  load: (window: PaymentHistoryWindow, asked: Asked) => Observable<Found<Entry>>;
  save: (page: HistoryPage<Entry>) => Action;
  update: (page: HistoryPage<Entry>) => Action;
  progress: (isLoading: boolean) => Action;
};

/**
 * Loads a list of payments. Ignores a second request for the same member while the first one is pending. A request for another
 * member replaces the pending one. Any request replaces a silent load.
 */
const loadList =
  <Asked extends Action & { payload: { loadMore?: boolean } }, Entry extends { date: string }>(
    actions: ActionStream,
    { find, load, save, update, progress }: List<Asked, Entry>,
  ) =>
  (asks$: Observable<Asked>): Observable<Action> => {
    let loading: number | string | undefined;
    return asks$.pipe(
      map((asked) => ({ asked, ...find(asked) })),
      filter(({ asked, userID, seen }) => userID !== loading && (!asked.payload.loadMore || !!seen?.data.length)),
      switchMap(({ asked, userID, seen }) => {
        const { loadMore } = asked.payload;
        const isBeneath = isInPlace(asked) && seen !== undefined;
        loading = isBeneath ? undefined : userID;
        return loadWindow((window) => load(window, asked), loadMore ? seen : undefined).pipe(
          map((page) => (loadMore ? update : save)({ ...(isBeneath ? withOlder(page, seen) : page), userID })),
          untilUserSwitched(actions),
          inPlaceOf(asked, seen, { progress, fail: () => [] }),
          // This response may lack the new payment. If the list is open, it is loaded again. The reducer hides the loading
          // indicator: if this load did, it would hide that of the next one.
          takeUntil(actions.pipe(ofType(paymentMade))),
          finalize(() => {
            loading = undefined;
          }),
        );
      }),
    );
  };

const getXOLPaymentHistoryEpic: Epic = (actions, { getState }, { paymentInfoService, User }) =>
  actions.pipe(
    ofType(getXOLPaymentHistory),
    loadList(actions, {
      find: () => {
        const userID = User.id(getState());
        return { userID, seen: getState().paymentInfo.paymentHistory[userID] };
      },
      load: (window) => paymentInfoService.getXOLPaymentHistory$(window),
      save: saveXOLPaymentHistory,
      update: updateXOLPaymentHistory,
      progress: (inProgressPaymentHistory) => fetchingPaymentHistory({ inProgressPaymentHistory }),
    }),
  );

const getXOLPostTransactionsEpic: Epic = (actions, { getState }, { paymentInfoService, User }) =>
  actions.pipe(
    ofType(getXOLPostTransactions),
    loadList(actions, {
      find: ({ payload: { memberId: userID = User.id(getState()) } }) => ({
        userID,
        seen: getState().paymentInfo.posTransactions[userID],
      }),
      load: (window, { payload: { memberId } }) =>
        paymentInfoService
          .getXOLPOSTransactions$(window, memberId)
          .pipe(map(({ data, hasMore }) => ({ data: data.toReversed(), hasMore }))),
      save: saveXOLPostTransactions,
      update: updateXOLPostTransactions,
      progress: (inProgressPOSTransactions) => fetchingPaymentHistory({ inProgressPOSTransactions }),
    }),
  );

const getSecondaryMembersEpic: Epic = (actions, _store, { paymentInfoService }) =>
  actions.pipe(
    ofType(getSecondaryMembersForTheUser),
    switchMap(() =>
      paymentInfoService.getSecondaryMembersForTheUser$().pipe(map(saveSecondaryMembersForTheUser), catchFailure()),
    ),
  );

const { PaymentHistoryReimagined, PaymentHistoryXOL } = RouteNames;

/** Epics for the payment history. */
export const historyEpics = combineEpics(
  getXOLPaymentHistoryEpic,
  getXOLPostTransactionsEpic,
  getSecondaryMembersEpic,
  reloadEpic(
    [PaymentHistoryXOL, PaymentHistoryReimagined],
    (_params, state) => [getXOLPaymentHistory(), getXOLPostTransactions(false, selectedMember(state)?.memberId)],
    paymentMade,
  ),
);
