import { concat, EMPTY, filter, map, merge, mergeMap, type Observable, of, switchMap, takeUntil, timer } from 'rxjs';
import { backTo, navigateBack } from '@/common/navigation/actions';
import {
  refreshActiveClientList,
  refreshUserProfiles,
  refreshClientList as reloadClientList,
} from '@/common/user/requests/actions';
import type { UserPage } from '@/common/user/requests/types';
import { loadAnew, showInfo } from '@/core/requests/actions';
import { Status } from '@/core/requests/fetchStatus';
import { catchFailure, isConnected } from '@/core/requests/helpers';
import { pagesEpic } from '@/core/requests/pages';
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
  getDefaultClientFilterType,
  getOwnTrainerFilter,
  onActiveClientList,
  workingFilter,
} from '@/feature/people/clients/selectors/clientList';
import { formatPayloadFromFilter, getFilterBadgeCount } from '@/feature/people/clients/selectors/filterModel';
import { LOADINGTYPE, PAGE } from '@/feature/people/clients/types/clientList';

const { dialogs } = strings;

/** How long the typing of a name has to pause before it is searched for. */
const QUIET = 500;

const isLoading = ({ clientList }: RootState) =>
  clientList.isLoading || clientList.isRefeshing || clientList.isLoadingMore;

/** What the applied filter asks the server for. */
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

/** As many rows as are there, so that nobody loses their place. */
const findAnew = (state: RootState, services: Services) =>
  findRows({ start: 0, count: Math.max(state.clientList.searchList.length, PAGE) }, state, services);

const load = (answer: Observable<UserPage>): Observable<Action> =>
  concat(
    answer.pipe(
      map(({ users, total }) => searchList(users, total)),
      catchFailure<Action>(loadingFailed(), showInfo(dialogs.error, dialogs.errorRetrieve)),
    ),
    of(hideLoading()),
  );

/*
 * The list holds one result, so one request ends the other: whoever asks for something new takes over the loader, too.
 * A search makes itself known by its term.
 */

const searchClientByNameEpic: Epic = (actions, { getState }, { userService }) =>
  actions.pipe(
    ofType(searchClientByName),
    // Whoever applies a filter meanwhile no longer looks for a name.
    switchMap(({ payload }) =>
      timer(QUIET).pipe(
        map(() => payload.name),
        takeUntil(actions.pipe(ofType(applyFilter))),
      ),
    ),
    filter((name) => name === '' || name.trim() !== ''),
    switchMap((name) =>
      isConnected().pipe(
        mergeMap((connected) => {
          // What was loading until now has no one else to end it.
          if (!connected) return of(showInfo('', dialogs.errorNoConnection), hideLoading());
          if (!name) return of(cleanSearchList(), fetchFilterToClientList());
          return concat(
            of(showLoading(LOADINGTYPE.FULL_SCREEN), toggleOnSearch(true), updateSearchTerm(name)),
            load(userService.find$({ searchTerm: name, view: requestOf(getState()).view })).pipe(
              takeUntil(actions.pipe(ofType(fetchFilterToClientList))),
            ),
          );
        }),
        takeUntil(actions.pipe(ofType(applyFilter))),
      ),
    ),
  );

const fetchFilteredClientsEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(fetchFilterToClientList),
    switchMap(() => {
      const state = getState();
      if (onActiveClientList(state) && !state.clientList.searchTerm) {
        // A pull goes on until the active clients themselves are loaded again.
        return of(clearClientSearch(), ...(state.clientList.isRefeshing ? [] : [hideLoading()]));
      }
      return concat(
        of(showLoading(LOADINGTYPE.FULL_SCREEN), toggleOnSearch(true)),
        load(findAnew(state, services)),
      ).pipe(takeUntil(actions.pipe(ofType(updateSearchTerm))));
    }),
  );

const nextPageEpic = pagesEpic({
  next: fetchMoreFilterToClientList,
  isBusy: (state) => !state.clientList.onSearch || isLoading(state),
  getHeld: ({ clientList }) => ({ rows: clientList.searchList, total: clientList.filterTotalFromServer }),
  load: ({ start }, state, services) =>
    findRows({ start, count: PAGE }, state, services).pipe(map(({ users, total }) => ({ rows: users, total }))),
  tell: ({ isLoading, isGivenUp, status, page }) => {
    if (isLoading) return showLoading(LOADINGTYPE.LOAD_MORE);
    // Whoever asks for something new has taken over the loader.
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

const loadAnewEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(loadAnew),
    filter(() => services.NavigationService.selectors.mainTabsFocusedName() === 'Clients'),
    switchMap(() => {
      const state = getState();
      const found = findAnew(state, services).pipe(
        map(({ users, total }) => searchList(users, total)),
        catchFailure(),
        takeUntil(actions.pipe(ofType(fetchFilterToClientList, updateSearchTerm))),
      );
      return merge(of(refreshActiveClientList()), state.clientList.onSearch ? found : EMPTY);
    }),
  );

const clearClientSearchEpics: Epic = (actions) =>
  actions.pipe(
    ofType(clearClientSearch),
    mergeMap(() => [cleanSearchList(), toggleOnSearch(false)]),
  );

const refreshClientListEpic: Epic = (actions) =>
  actions.pipe(
    ofType(refreshClientList),
    mergeMap(() => [showLoading(LOADINGTYPE.PULL_REFRESH), refreshUserProfiles(), reloadClientList()]),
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
      // "Clear All" takes the type of client, too. What is chosen after it belongs to the type that the list shows.
      const isWithoutType = !filter.view && getFilterBadgeCount(filter) > 0;
      return [
        ...(NavigationService.selectors.currentScreenName() === RouteNames.ClientFilter ? [navigateBack()] : []),
        ...(isWithoutType
          ? [updateFilterByType('view', appliedClientType(state) ?? getDefaultClientFilterType(state))]
          : []),
        applyFilter(),
        fetchFilterToClientList(),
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
        fetchFilterToClientList(),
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
  loadAnewEpic,
  contactListEpic,
);
