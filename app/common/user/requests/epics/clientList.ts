import { concat, defer, EMPTY, exhaustMap, filter, map, of, switchMap } from 'rxjs';
import { saveClientsList } from '@/common/user/actions';
import { refreshActiveClientList, refreshClientList } from '@/common/user/requests/actions';
import { sortContactByName } from '@/common/user/sortContactByName';
import { catchFailure } from '@/core/requests/helpers';
import { inPlace, isInPlace } from '@/core/requests/inPlace';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { fetchFilterToClientList, hideLoading } from '@/feature/people/clients/actions/clientList';
import { FILTERCLIENTTYPE } from '@/feature/people/clients/types/clientList';

const loadActiveClients = ({ userService }: Services) =>
  userService.getClientsList$({ view: 'allActive' }).pipe(
    map(({ users }) => saveClientsList(sortContactByName(users, true))),
    catchFailure(),
  );

const refreshClientListEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(refreshClientList),
    filter(() => services.User.isTrainer(store.getState())),
    exhaustMap((asked) => {
      const { onActiveClientList, appliedFilter } = services.ClientFilter;
      const state = store.getState();
      return onActiveClientList(state) && appliedFilter(state).view === FILTERCLIENTTYPE.ACTIVECLIENT
        ? concat(loadActiveClients(services), of(hideLoading()))
        : of(
            refreshActiveClientList(),
            isInPlace(asked) ? inPlace(fetchFilterToClientList()) : fetchFilterToClientList(),
          );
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
    switchMap(() =>
      concat(
        loadActiveClients(services),
        // Hide the loading indicator only if the client list shows the active clients. Otherwise another request loads
        // the list and hides the indicator.
        defer(() => (services.ClientFilter.isActiveListShown(store.getState()) ? of(hideLoading()) : EMPTY)),
      ),
    ),
  );

export const clientListEpics = combineEpics(refreshClientListEpic, refreshActiveClientListEpic);
