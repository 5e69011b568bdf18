import { concat, defer, EMPTY, exhaustMap, filter, map, of, switchMap, takeUntil, timer } from 'rxjs';
import { catchFailure } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import {
  appendClients,
  clearClients,
  clientPickerInProgress,
  clientSearchFailed,
  saveClients,
  searchMoreClients,
  searchUsers,
  updateClientSearch,
  updateNewMessageUsers,
} from '@/feature/community/messenger/actions/clientPicker';

const PAGE = 20;
/** How long the typing of a name has to pause before it is searched for. */
const QUIET = 300;

/** Nobody writes to basic members, who have no coach. */
const amongRecipients = (search: string, isSearchMore: boolean) =>
  searchUsers(search, 'recipient', false, isSearchMore);

const searchRecipientsEpic: Epic = (actions) =>
  actions.pipe(
    ofType(updateNewMessageUsers),
    map(({ payload }) => amongRecipients(payload.search, false)),
  );
const searchMoreRecipientsEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(searchMoreClients),
    map(() => amongRecipients(getState().clientPicker.search, true)),
  );

const isFirstPage = (action: Action) => searchUsers.match(action) && !action.payload.isSearchMore;

const searchEpic: Epic = (actions, _store, services) =>
  actions.pipe(
    ofType(searchUsers, clearClients),
    filter((action) => isFirstPage(action) || clearClients.match(action)),
    switchMap((action) => {
      if (!searchUsers.match(action)) return EMPTY;
      const { search, view, includeBasicMember } = action.payload;
      const searchTerm = search.trim();
      if (!searchTerm) return of(updateClientSearch(''), saveClients(), clientPickerInProgress(false));
      const page$ = defer(() =>
        services.userService.find$({ searchTerm, view, includeBasicMember, start: 0, count: PAGE }),
      );
      return concat<Action[]>(
        of(clientPickerInProgress(true), updateClientSearch(search)),
        timer(QUIET).pipe(
          switchMap(() => page$),
          map(({ users, total }) => saveClients(users, total)),
          catchFailure(clientSearchFailed()),
        ),
        of(clientPickerInProgress(false)),
      );
    }),
  );

const searchMoreEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(searchUsers),
    filter(({ payload }) => payload.isSearchMore),
    exhaustMap(({ payload: { view, includeBasicMember } }) => {
      const { clients, total, search, inProgress } = getState().clientPicker;
      // A record that could not be read left its page one short.
      const start = Math.ceil(clients.length / PAGE) * PAGE;
      if (inProgress || start >= total) return EMPTY;
      const request = { searchTerm: search.trim(), view, includeBasicMember, start, count: PAGE };
      return services.userService.find$(request).pipe(
        map(({ users }) => appendClients(users)),
        catchFailure(),
        takeUntil(
          actions.pipe(
            ofType(searchUsers, clearClients),
            filter((action) => isFirstPage(action) || clearClients.match(action)),
          ),
        ),
      );
    }),
  );

export const clientSearchEpics = combineEpics(
  searchRecipientsEpic,
  searchMoreRecipientsEpic,
  searchEpic,
  searchMoreEpic,
);
