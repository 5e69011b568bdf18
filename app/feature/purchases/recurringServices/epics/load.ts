import { map, merge } from 'rxjs';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { RouteNames } from '@/common/navigation/routeNames';
import { Status } from '@/core/requests/fetchStatus';
import { catchFailure } from '@/core/requests/helpers';
import { inPlaceOf, switchLoad } from '@/core/requests/inPlace';
import { pagesEpic } from '@/core/requests/pages';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import {
  appendRecurringServices,
  fetchMoreRecurringServices,
  fetchRecurringServiceDetails,
  fetchRecurringServices,
  recurringServicesFailed,
  setClubAccountInvoiceDetails,
  setRecurringServiceDetails,
  setRecurringServices,
  toggleLoading,
  toggleLoadingDetails,
  toggleLoadingMoreServices,
} from '@/feature/purchases/recurringServices/actions';
import { getRecurringServiceDetails } from '@/feature/purchases/recurringServices/selectors';

const PAGE = 10;

const listEpic = pagesEpic({
  first: fetchRecurringServices,
  next: fetchMoreRecurringServices,
  idKey: 'recurringServiceId',
  getHeld: ({ xolCancelRecurring: { recurringServicesData } }) => ({
    rows: recurringServicesData.services,
    hasMore: recurringServicesData.hasMore,
  }),
  load: ({ start }, _state, { xolCancelRecurringService }) =>
    xolCancelRecurringService
      .fetchServices$({ start, count: PAGE })
      .pipe(map(({ recurringServices: rows, hasMore }) => ({ rows, isLast: !hasMore }))),
  store: ({ isFirst, isLoading, page, status }) => [
    ...(page
      ? [
          (isFirst ? setRecurringServices : appendRecurringServices)({
            recurringServices: page.rows,
            hasMore: page.hasMore,
          }),
        ]
      : []),
    ...(status.status === Status.Error ? [recurringServicesFailed()] : []),
    (isFirst ? toggleLoading : toggleLoadingMoreServices)(isLoading),
  ],
  isOwn: true,
});

/** Loads the overdue amount too, because a member must pay it before cancelling a service. */
const detailsEpic: Epic = (actions, { getState }, { xolCancelRecurringService: service }) =>
  actions.pipe(
    ofType(fetchRecurringServiceDetails),
    switchLoad(toggleLoadingDetails, (asked) => {
      const recurringServiceId = asked.payload;
      return merge(
        service.fetchServiceDetails$({ recurringServiceId }).pipe(
          map((details) => setRecurringServiceDetails(details, recurringServiceId)),
          catchFailure(),
        ),
        service.fetchClubAccountInvoiceDetails$().pipe(map(setClubAccountInvoiceDetails), catchFailure()),
      ).pipe(
        inPlaceOf(asked, getRecurringServiceDetails(getState(), recurringServiceId), {
          progress: toggleLoadingDetails,
          fail: () => [],
        }),
      );
    }),
  );

const { CancelRecurringServiceScreen, DetailRecurringScreen, ListRecurringServicesScreen } = RouteNames;

export const loadEpics = combineEpics(
  reloadEpic([ListRecurringServicesScreen], () => fetchRecurringServices()),
  reloadEpic([CancelRecurringServiceScreen, DetailRecurringScreen], ({ recurringServiceId }) =>
    fetchRecurringServiceDetails(recurringServiceId),
  ),
  listEpic,
  detailsEpic,
);
