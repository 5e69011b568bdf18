/*
 * Searches for the clients who can get a new message and loads them page by page. Two small epics
 * turn the picker's actions into `searchUsers`, which `pagesEpic` takes both for the first page
 * and for later ones, told apart by `isSearchMore`. The first page saves its search text in the
 * state, and later pages read it from there, so they continue the same search.
 */
import { map, of, switchMap, timer } from 'rxjs';
import { UserSearchView } from '@/common/user/types';
import { Status } from '@/core/requests/fetchStatus';
import { pagesEpic } from '@/core/requests/pages';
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
/** A search begins when the user has stopped typing for this many milliseconds. */
const QUIET = 300;

/** Searches the users who can get a message. Basic members are left out, because they have no coach who would write to them. */
const amongRecipients = (search: string, isSearchMore: boolean) =>
  searchUsers(search, UserSearchView.recipient, false, isSearchMore);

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

const clientPagesEpic = pagesEpic({
  first: searchUsers,
  next: searchUsers,
  isNext: ({ payload }) => payload.isSearchMore,
  getHeld: ({ clientPicker }) => ({ rows: clientPicker.clients, total: clientPicker.total }),
  load: ({ asked, start }, state, { userService }) => {
    const { search, view, includeBasicMember } = asked.payload;
    // A later page takes its text from the state. Blank text is answered with an empty list and
    // without a request, so '  ' finds nobody.
    const searchTerm = (start ? state.clientPicker.search : search).trim();
    if (!searchTerm) return of({ rows: [] });
    // Only a first page waits for 300 ms. A later page (`start` above 0) has no such delay,
    // because nobody is typing.
    return timer(start ? 0 : QUIET).pipe(
      switchMap(() => userService.find$({ searchTerm, view, includeBasicMember, start, count: PAGE })),
      map(({ users, total }) => ({ rows: users, total })),
    );
  },
  store: ({ isFirst, isLoading, isGivenUp, status, page }, { asked }) => {
    // A later page only adds its rows and leaves the progress alone. Without a page, nothing is
    // emitted.
    if (!isFirst) return page ? appendClients(page.rows) : [];
    // The text is saved as soon as loading begins, because `searchMoreRecipientsEpic` and later
    // pages read it from the state.
    if (isLoading) return [clientPickerInProgress(true), updateClientSearch(asked.payload.search)];
    if (isGivenUp) return [];
    return [
      ...(page ? [saveClients(page.rows, page.total)] : []),
      ...(status.status === Status.Error ? [clientSearchFailed()] : []),
      clientPickerInProgress(false),
    ];
  },
  until: (actions) => actions.pipe(ofType(clearClients)),
  isOwn: true,
});

export const clientSearchEpics = combineEpics(searchRecipientsEpic, searchMoreRecipientsEpic, clientPagesEpic);
