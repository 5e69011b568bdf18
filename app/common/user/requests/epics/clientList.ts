import { concat, defer, EMPTY, filter, map, of, switchMap, takeUntil } from 'rxjs';
import { saveClientsList } from '@/common/user/actions';
import { refreshActiveClientList, refreshClientList } from '@/common/user/requests/actions';
import { sortContactByName } from '@/common/user/sortContactByName';
import { showInfo } from '@/core/requests/actions';
import { answerFailure, catchFailure } from '@/core/requests/helpers';
import { inPlace, isInPlace } from '@/core/requests/inPlace';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { fetchFilterToClientList, hideLoading, loadingFailed } from '@/feature/people/clients/actions/clientList';
import { FILTERCLIENTTYPE } from '@/feature/people/clients/types/clientList';

const { error, errorRetrieve } = strings.dialogs;

const loadActiveClients = ({ userService }: Services) =>
  userService
    .getClientsList$({ view: 'allActive' }, { isListRequired: true })
    .pipe(map(({ users }): Action => saveClientsList(sortContactByName(users, true))));

const refreshClientListEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(refreshClientList),
    filter(() => services.User.isTrainer(store.getState())),
    // After a second change, the response to the first request is outdated.
    switchMap((asked) => {
      const { appliedFilter, isActiveListOutdated, onActiveClientList } = services.ClientFilter;
      const state = store.getState();
      if (onActiveClientList(state) && appliedFilter(state).view === FILTERCLIENTTYPE.ACTIVECLIENT) {
        return concat(loadActiveClients(services).pipe(catchFailure()), of(hideLoading()));
      }
      const load = isInPlace(asked) ? inPlace(fetchFilterToClientList()) : fetchFilterToClientList();
      // If the list shows outdated active clients, `fetchFilterToClientList` also loads them.
      return isActiveListOutdated(state) ? of(load) : of(refreshActiveClientList(), load);
    }),
  );

/**
 * Only loads the clients. It must not dispatch `refreshClientList`: the epic of that action dispatches this one, so
 * both would repeat forever.
 */
const refreshActiveClientListEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(refreshActiveClientList),
    filter(() => services.User.isTrainer(store.getState())),
    switchMap(() => {
      const isShown = () => services.ClientFilter.isActiveListShown(store.getState());
      return concat(
        loadActiveClients(services).pipe(
          answerFailure(() => {
            if (!isShown()) return [];
            const { isLoading, isRefeshing } = store.getState().clientList;
            // A load without a loading indicator also fails without a message.
            return isLoading || isRefeshing ? [loadingFailed(), showInfo(error, errorRetrieve)] : [];
          }),
        ),
        // Hide the loading indicator only if the client list shows the active clients. Otherwise another request loads
        // the list and hides the indicator.
        defer(() => (isShown() ? of(hideLoading()) : EMPTY)),
      ).pipe(
        // A client has changed, so this response would be outdated. `refreshClientList` loads the clients again.
        takeUntil(actions.pipe(ofType(refreshClientList))),
      );
    }),
  );

export const clientListEpics = combineEpics(refreshClientListEpic, refreshActiveClientListEpic);
