import { catchError, concat, defer, filter, map, mergeMap, of, switchMap, takeUntil, timer } from 'rxjs';
import { backTo, navigateBack } from '@/common/navigation/actions';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import {
  refreshActiveClientList,
  refreshUserProfiles,
  refreshClientList as reloadClientList,
} from '@/common/user/requests/actions';
import { showInfo } from '@/core/requests/actions';
import { Status } from '@/core/requests/fetchStatus';
import { catchFailure, isConnected } from '@/core/requests/helpers';
import { inPlace, inPlaceOf, withLater } from '@/core/requests/inPlace';
import { pagesEpic } from '@/core/requests/pages';
import { isFinalRefusal } from '@/core/server/failures';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import {
  addFilter,
  appendSearchList,
  applyClientTypeToClientList,
  applyFilter,
  applyFilterToClientList,
  cleanSearchList,
  clearClientSearch,
  fetchFilterToClientList,
  fetchMoreFilterToClientList,
  hideLoading,
  loadingFailed,
  refreshClientList,
  removeFilterByType,
  searchClientByName,
  searchList,
  showLoading,
  stopLoading,
  toggleOnSearch,
  updateClientType,
  updateFilterByType,
  updateLoadingByType,
  updateSearchTerm,
} from '@/feature/people/clients/actions/clientList';
import { contactListEpic } from '@/feature/people/clients/epics/contactList';
import {
  appliedClientType,
  appliedFilter,
  findHeldClients,
  findOwnClients,
  getDefaultClientFilterType,
  getOwnTrainerFilter,
  isActiveListOutdated,
  onActiveClientList,
  workingFilter,
} from '@/feature/people/clients/selectors/clientList';
import { formatPayloadFromFilter, getFilterBadgeCount } from '@/feature/people/clients/selectors/filterModel';
import { LOADINGTYPE, PAGE } from '@/feature/people/clients/types/clientList';

const { dialogs } = strings;

/** How long the search by name waits for more typing, in milliseconds. */
const QUIET = 500;

const isLoading = ({ clientList }: RootState) =>
  clientList.isLoading || clientList.isRefeshing || clientList.isLoadingMore;

/** The request for the applied filter. */
const requestOf = (state: RootState) => {
  const request = formatPayloadFromFilter(appliedFilter(state));
  return { ...request, view: request.view ?? getDefaultClientFilterType(state) };
};

const findRows = (page: { start: number; count: number }, state: RootState, { userService }: Services) => {
  const { searchTerm } = state.clientList;
  return searchTerm
    ? userService.find$({ searchTerm, view: appliedClientType(state), ...page })
    : userService.getClientsList$({ ...requestOf(state), ...page });
};

/** Reloads as many rows as the list has, so that the user keeps their position. */
const reloadRows = (getState: () => RootState, services: Services) => {
  const count = Math.max(getState().clientList.searchList.length, PAGE);
  return findRows({ start: 0, count }, getState(), services).pipe(
    map(({ users, total }) => searchList({ users: withLater(users, getState().clientList.searchList, count), total })),
  );
};

const unableToLoad = (): Action[] => [loadingFailed(), showInfo(dialogs.error, dialogs.errorRetrieve)];

/* All requests fill the same list. So a new request cancels the last one and takes over its loading indicator. */

const searchClientByNameEpic: Epic = (actions, { getState }, { userService }) =>
  actions.pipe(
    ofType(searchClientByName),
    // If the trainer applies a filter, a search that hasn't started yet is cancelled.
    switchMap(({ payload }) =>
      timer(QUIET).pipe(
        map(() => payload.name),
        takeUntil(actions.pipe(ofType(applyFilter))),
      ),
    ),
    filter((name) => name === '' || name.trim() !== ''),
    switchMap((name) => {
      if (!name) return of(cleanSearchList(), inPlace(fetchFilterToClientList()));
      return isConnected().pipe(
        mergeMap((connected) => {
          // This search has replaced an earlier load. Without a connection, hide the loading indicator that the earlier load
          // has shown.
          if (!connected) return of(showInfo('', dialogs.errorNoConnection), hideLoading());
          return concat(
            of(showLoading(LOADINGTYPE.FULL_SCREEN), toggleOnSearch(true), updateSearchTerm(name)),
            concat(
              userService.find$({ searchTerm: name, view: requestOf(getState()).view }).pipe(
                map((found) => searchList(found)),
                catchFailure(...unableToLoad()),
              ),
              of(hideLoading()),
            ).pipe(takeUntil(actions.pipe(ofType(fetchFilterToClientList)))),
          );
        }),
        takeUntil(actions.pipe(ofType(applyFilter))),
      );
    }),
  );

const fetchFilteredClientsEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(fetchFilterToClientList),
    switchMap((asked) => {
      const state = getState();
      if (isActiveListOutdated(state)) {
        return of(clearClientSearch(), showLoading(LOADINGTYPE.FULL_SCREEN), refreshActiveClientList());
      }
      if (onActiveClientList(state) && !state.clientList.searchTerm) {
        // If the user has pulled the list down, keep the loading indicator until the active clients are loaded.
        return of(clearClientSearch(), ...(state.clientList.isRefeshing ? [] : [hideLoading()]));
      }
      const held = findHeldClients(state);
      return concat(
        of(toggleOnSearch(true), ...(held && held.users !== state.clientList.searchList ? [searchList(held)] : [])),
        defer(() => reloadRows(getState, services)).pipe(
          // After a change of a client, the stored rows are outdated. So load them with the loading indicator.
          inPlaceOf(held?.isOutdated ? fetchFilterToClientList() : asked, held, {
            progress: (isLoading) => (isLoading ? showLoading(LOADINGTYPE.FULL_SCREEN) : hideLoading()),
            fail: unableToLoad,
          }),
        ),
      ).pipe(takeUntil(actions.pipe(ofType(updateSearchTerm))));
    }),
  );

const nextPageEpic = pagesEpic({
  next: fetchMoreFilterToClientList,
  isBusy: (state) => !state.clientList.onSearch || isLoading(state),
  getHeld: ({ clientList }) => ({ rows: clientList.searchList, total: clientList.filterTotalFromServer }),
  load: ({ start }, state, services) =>
    findRows({ start, count: PAGE }, state, services).pipe(
      map(({ users, total }) => ({ rows: users, total })),
      // If no response arrives, the list continues with the clients who are stored on the phone.
      catchError((failure) => {
        const own = state.clientList.searchTerm ? undefined : findOwnClients(state);
        if (!own || isFinalRefusal(failure)) throw failure;
        return of({ rows: own, total: own.length });
      }),
    ),
  store: ({ isLoading, isGivenUp, status, page }) => {
    if (isLoading) return showLoading(LOADINGTYPE.LOAD_MORE);
    // A newer load has replaced this one. Keep the loading indicator, because the newer load uses it.
    if (isGivenUp) return [];
    return [
      ...(page ? [appendSearchList(page.rows, page.total ?? 0)] : []),
      ...(status.status === Status.Error ? [loadingFailed(), showInfo(dialogs.error, dialogs.errorRetrieve)] : []),
      hideLoading(),
    ];
  },
  until: (actions) => actions.pipe(ofType(fetchFilterToClientList, updateSearchTerm)),
  isOwn: true,
});

const clearClientSearchEpics: Epic = (actions) =>
  actions.pipe(
    ofType(clearClientSearch),
    mergeMap(() => [cleanSearchList(), toggleOnSearch(false)]),
  );

const refreshClientListEpic: Epic = (actions) =>
  actions.pipe(
    ofType(refreshClientList),
    mergeMap(() => [showLoading(LOADINGTYPE.PULL_REFRESH), refreshUserProfiles(), reloadClientList(true)]),
  );

const addFilterEpic: Epic = (actions, _store, { NavigationService, RouteNames }) => {
  const pickScreens: (string | undefined)[] = [
    RouteNames.LocationFilter,
    RouteNames.TrainerFilter,
    RouteNames.TagFilter,
    RouteNames.GroupFilter,
    RouteNames.ProgramFilter,
    RouteNames.PurchaseFilter,
    RouteNames.RoleFilter,
    RouteNames.ChallengeFilter,
  ];
  return actions.pipe(
    ofType(addFilter),
    mergeMap(({ payload: { filterType, item } }) => [
      updateFilterByType(filterType, item),
      ...(pickScreens.includes(NavigationService.selectors.currentScreenName())
        ? [backTo(RouteNames.ClientFilter)]
        : []),
    ]),
  );
};

const applyFilterEpic: Epic = (actions, { getState }, { NavigationService, RouteNames }) =>
  actions.pipe(
    ofType(applyFilterToClientList),
    mergeMap(() => {
      const state = getState();
      const filter = workingFilter(state);
      // "Clear All" in the filter also clears the type of client. If the trainer then selects other filters, add the
      // type that the list shows now.
      const isWithoutType = !filter.view && getFilterBadgeCount(filter) > 0;
      return [
        ...(NavigationService.selectors.currentScreenName() === RouteNames.ClientFilter ? [navigateBack()] : []),
        ...(isWithoutType
          ? [updateFilterByType('view', appliedClientType(state) ?? getDefaultClientFilterType(state))]
          : []),
        applyFilter(),
        inPlace(fetchFilterToClientList()),
      ];
    }),
  );

const applyClientTypeEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(applyClientTypeToClientList),
    mergeMap(({ payload: { clientType } }) => {
      const trainer = getOwnTrainerFilter(getState(), clientType);
      return [
        updateClientType(clientType),
        trainer ? updateFilterByType('trainer', trainer) : removeFilterByType('trainer'),
        applyFilter(),
        inPlace(fetchFilterToClientList()),
      ];
    }),
  );

const showLoadingEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(showLoading),
    filter(() => !isLoading(getState())),
    map(({ payload }) => updateLoadingByType(payload.loadingType, true)),
  );
const hideLoadingEpic: Epic = (actions) =>
  actions.pipe(
    ofType(hideLoading),
    map(() => stopLoading()),
  );

export const clientListEpics = combineEpics(
  showLoadingEpic,
  hideLoadingEpic,
  clearClientSearchEpics,
  searchClientByNameEpic,
  refreshClientListEpic,
  addFilterEpic,
  applyFilterEpic,
  applyClientTypeEpic,
  fetchFilteredClientsEpic,
  nextPageEpic,
  reloadEpic(['Clients'], (_params, { clientList }) => [
    refreshActiveClientList(),
    ...(clientList.onSearch ? [fetchFilterToClientList()] : []),
  ]),
  contactListEpic,
);
