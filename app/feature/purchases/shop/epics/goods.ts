/*
 * Loads the shop's lists and the price of an opened item. Recurring services and packages are
 * paged through one helper, which is told how to read the held rows, load a page and store it.
 * Services for a chosen appointment come as a single list instead. The filter in the store shapes
 * the list requests, and setting or resetting it ends those still running.
 */
import { EMPTY, expand, map, mergeMap, type Observable, of, reduce, switchMap, takeUntil } from 'rxjs';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { RouteNames } from '@/common/navigation/routeNames';
import { untilUserSwitched } from '@/common/user/untilUserSwitched';
import { Status } from '@/core/requests/fetchStatus';
import { catchFailure, startWithEndWith } from '@/core/requests/helpers';
import { inPlaceOf, isInPlace } from '@/core/requests/inPlace';
import { pagesEpic } from '@/core/requests/pages';
import type { Action } from '@/core/store/action';
import { type ActionStream, combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import {
  appendXolPackages,
  appendXolRecurring,
  fetchMoreXolPackageAction,
  fetchMoreXolRecurringAction,
  fetchXolPackageAction,
  fetchXolRecurringAction,
  fetchXolServicePackagesAction,
  getXolPackageDetailsAction,
  getXolRecurringDetailsAction,
  resetXolShopServicesFilter,
  setServicePackages,
  setXolPackageDetails,
  setXolPackages,
  setXolRecurring,
  setXolRecurringDetails,
  setXolShopServicesFilter,
  toggleLoadingAction,
  toggleLoadingXOLPackages,
  toggleLoadingXOLRecurring,
} from '@/feature/purchases/shop/actions';
import { getFilter, getServicePackages } from '@/feature/purchases/shop/selectors';
import { isForSale } from '@/feature/purchases/shop/sessions';
import type { PackagePage, ShopListRequest } from '@/feature/purchases/shop/types';

/**
 * `getForSale$` moves on by this number and the request asks for as many rows. The two must agree,
 * or pages would overlap or leave gaps.
 */
const PAGE = 5;

/**
 * Without a filter the request has only `start` and `count`, because spreading undefined adds no
 * key.
 */
const pageFrom = (state: RootState, start: number): ShopListRequest => {
  const eventTypeId = getFilter(state)?.externalAppointmentTypeID;
  return { start, count: PAGE, ...(eventTypeId && { eventTypeId }) };
};
/**
 * Level and trainer are sent only as a pair: with level '2' and no trainer, neither key is added.
 */
const packagesFrom = (state: RootState, start: number): ShopListRequest => {
  const { levelID: levelId, externalTrainerID } = getFilter(state) ?? {};
  return { ...pageFrom(state, start), ...(levelId && externalTrainerID && { levelId, externalTrainerID }) };
};

/**
 * Both actions change what the lists should show, so a page requested before them must not be
 * stored.
 */
const untilOther = (actions: ActionStream) =>
  actions.pipe(ofType(setXolShopServicesFilter, resetXolShopServicesFilter));

const recurringEpic = pagesEpic({
  first: fetchXolRecurringAction,
  next: fetchMoreXolRecurringAction,
  idKey: 'recurringServicePlanId',
  // The paging helper works with `rows`, so the reducer's own field name is translated here and
  // back in `store`.
  getHeld: ({ xolShop: { recurringData } }) => ({ ...recurringData, rows: recurringData.recurringServices }),
  load: ({ start }, state, { xolShopService }) =>
    xolShopService
      .fetchXolRecurring$(pageFrom(state, start))
      .pipe(map(({ recurringServices: rows, total, hasMore }) => ({ rows, total, isLast: !hasMore }))),
  store: ({ isFirst, page, status }) => {
    const toggle = toggleLoadingXOLRecurring(status.status);
    // Without a page only the status is stored, and the rows already held stay.
    if (!page) return toggle;
    const { rows: recurringServices, ...rest } = page;
    return [(isFirst ? setXolRecurring : appendXolRecurring)({ ...rest, recurringServices }), toggle];
  },
  until: untilOther,
});

/**
 * Loads pages until one has items for sale. The club's list has many items that can't be bought, and the user can't scroll an
 * empty list to load the next page.
 */
const getForSale$ = (get$: (start: number) => Observable<PackagePage>, start: number) =>
  get$(start).pipe(
    expand(({ singleServices, hasMore }, index) =>
      hasMore && singleServices.length && !singleServices.some(isForSale) ? get$(start + PAGE * (index + 1)) : EMPTY,
    ),
    reduce((before, page) => ({ ...page, singleServices: [...before.singleServices, ...page.singleServices] })),
  );

const packagesEpic = pagesEpic({
  first: fetchXolPackageAction,
  next: fetchMoreXolPackageAction,
  idKey: 'saleItemId',
  getHeld: ({ xolShop: { packagesData } }) => ({ ...packagesData, rows: packagesData.singleServices }),
  // One page for the helper may take several requests. If the rows from 0 and 5 aren't for sale,
  // it also asks from 10 and passes on 15 rows, with `total` and `hasMore` of the last response.
  // An empty response ends the search too, even if `hasMore` is true, so it can't go on forever.
  load: ({ start }, state, { xolShopService }) =>
    getForSale$((from) => xolShopService.fetchXolPackages$(packagesFrom(state, from)), start).pipe(
      map(({ singleServices: rows, total, hasMore }) => ({ rows, total, isLast: !hasMore })),
    ),
  store: ({ isFirst, page, status }) => {
    const toggle = toggleLoadingXOLPackages(status.status);
    if (!page) return toggle;
    const { rows: singleServices, ...rest } = page;
    return [(isFirst ? setXolPackages : appendXolPackages)({ ...rest, singleServices }), toggle];
  },
  until: untilOther,
});

const fetchXolServicePackagesEpic: Epic = (actions, { getState }, { xolShopService }) =>
  actions.pipe(
    ofType(fetchXolServicePackagesAction),
    switchMap((asked) => {
      // Read before the request is sent. If services are held, a silent reload keeps the status at
      // Success instead of showing the loading indicator.
      const isHeld = getServicePackages(getState()).length > 0;
      const filter = getFilter(getState());
      // The request needs both ids. Without them nothing is sent, and Success ends the loading
      // indicator.
      if (!filter?.externalApplicationID || !filter.clientID) return of(toggleLoadingXOLPackages(Status.Success));
      const { externalApplicationID, clientID, externalAppointmentTypeID, levelID, externalTrainerID } = filter;
      // The stop conditions come last in the pipe, so they end the whole chain, including its
      // failure handling: after a new filter or a switch of user, a late response stores nothing.
      return xolShopService
        .fetchXolServices$({
          externalApplicationID,
          clientID,
          externalEventTypeID: externalAppointmentTypeID,
          levelID,
          externalTrainerID,
        })
        .pipe(
          mergeMap((services) => [setServicePackages(services), toggleLoadingXOLPackages(Status.Success)]),
          inPlaceOf(asked, isHeld, { fail: () => [toggleLoadingXOLPackages(Status.Error)] }),
          startWithEndWith(toggleLoadingXOLPackages(isInPlace(asked) && isHeld ? Status.Success : Status.Loading)),
          takeUntil(untilOther(actions)),
          untilUserSwitched(actions),
        );
    }),
  );

/**
 * Loads the price of an item. A new request replaces the pending one, even if it is for another kind of item, because all
 * prices share one loading indicator.
 */
const priceEpic: Epic = (actions, _store, { xolShopService }) =>
  actions.pipe(
    ofType(getXolPackageDetailsAction, getXolRecurringDetailsAction),
    switchMap(({ payload }) => {
      // The key tells the kind of item. Its id is stored with the price, which ties the price to
      // the item it was requested for.
      const price$: Observable<Action> =
        'saleItemID' in payload
          ? xolShopService
              .fetchXolPackageDetail$(payload)
              .pipe(map((preview) => setXolPackageDetails(preview, payload.saleItemID)))
          : xolShopService
              .fetchXolRecurringDetail$(payload)
              .pipe(map((preview) => setXolRecurringDetails(preview, payload.recurringServicePlanId)));
      // The failure is caught inside `switchMap`. An error that got out would end the epic, and no
      // further price would load.
      return price$.pipe(catchFailure(), startWithEndWith(toggleLoadingAction(true), toggleLoadingAction(false)));
    }),
  );

const { ShopServicesScreen, ShopServicesScreenReimagine } = RouteNames;

/** Epics that load the items for sale and their prices. */
export const goodsEpics = combineEpics(
  recurringEpic,
  packagesEpic,
  fetchXolServicePackagesEpic,
  priceEpic,
  reloadEpic([ShopServicesScreen, ShopServicesScreenReimagine], (_params, state) => [
    fetchXolRecurringAction(),
    getFilter(state) ? fetchXolServicePackagesAction() : fetchXolPackageAction(),
  ]),
);
