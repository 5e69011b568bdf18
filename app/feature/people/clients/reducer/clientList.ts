import isEqual from 'fast-deep-equal';
import { deleteClientFromClientsList, saveClientsList } from '@/common/user/actions';
import { toStoredRow } from '@/common/user/clientRow';
import { refreshClientList } from '@/common/user/requests/actions';
import type { ClientListUser } from '@/common/user/types';
import type { SlicePersistence } from '@/core/persistence/types';
import { isInPlace } from '@/core/requests/inPlace';
import { keepRecent } from '@/core/requests/recent';
import { createReducer } from '@/core/store/reducer';
import * as actions from '@/feature/people/clients/actions/clientList';
import {
  type ClientListState,
  type ContactListState,
  PAGE,
  recentKey,
} from '@/feature/people/clients/types/clientList';

/** The number of recent lists that are stored. Only the first page of each is stored. */
const RECENT = 5;

/** After a restart, the list shows its stored rows until it has been reloaded. */
export const persist: SlicePersistence<ClientListState> = {
  whitelist: ['appliedFilter', 'clientType', 'recent'],
  transforms: [
    {
      branches: ['recent'],
      onPersist: (recent: ClientListState['recent']) =>
        recent.map(({ key, item }) => ({ key, item: { ...item, users: item.users.slice(0, PAGE).map(toStoredRow) } })),
    },
  ],
};

const nothingFound = { onSearch: false, searchTerm: '', searchList: [], filterTotalFromServer: 0, hasFailed: false };
const notLoading = { isLoading: false, isRefeshing: false, isLoadingMore: false };
const initialState: ClientListState = {
  filter: {},
  appliedFilter: {},
  clientType: undefined,
  ...nothingFound,
  recent: [],
  areActiveOutdated: false,
  ...notLoading,
  showClientTypeMenu: false,
  inProgress: {},
};

const keepFound = (state: ClientListState, isOutdated?: boolean) => {
  if (state.searchTerm) return;
  const found = { users: state.searchList, total: state.filterTotalFromServer, isOutdated };
  state.recent = keepRecent(state.recent, recentKey(state.appliedFilter), found, RECENT);
};

/** Removes a client from a list. Returns by how much this lowers the total of the list. */
const leaveOut = (users: ClientListUser[], clientID: number) => {
  const index = users.findIndex(({ id }) => id === clientID);
  return index < 0 ? 0 : users.splice(index, 1).length;
};

export const clientListReducer = createReducer(initialState, (on) => {
  on.addCase(actions.updateFilterByType, (state, { payload: { type, value } }) => ({
    ...state,
    filter: { ...state.filter, [type]: value },
  }))
    .addCase(actions.removeFilterByType, ({ filter }, { payload }) => {
      delete filter[payload];
    })
    .addCase(actions.clearFilter, (state) => {
      state.filter = {};
    })
    // Applies the filter and ends a search by name. If the filter hasn't changed, keeps the old object, because
    // `ClientListHeader` runs its effect again for a new one.
    .addCase(actions.applyFilter, (state) => {
      Object.assign(state, { ...nothingFound, onSearch: state.onSearch });
      if (!isEqual(state.filter, state.appliedFilter)) state.appliedFilter = state.filter;
    })
    .addCase(actions.copyAppliedFilterToTempFilter, (state) => {
      state.filter = state.appliedFilter;
    })
    .addCase(actions.resetAppliedSearchAndFilter, (state) => {
      Object.assign(state, { filter: {}, appliedFilter: {}, clientType: undefined, ...nothingFound });
    })
    .addCase(actions.updateClientType, (state, { payload }) => {
      state.clientType = payload;
      state.filter.view = payload;
    })

    .addCase(actions.toggleOnSearch, (state, { payload }) => {
      state.onSearch = payload;
    })
    .addCase(actions.updateSearchTerm, (state, { payload }) => {
      state.searchTerm = payload;
      state.hasFailed = false;
    })
    .addCase(actions.searchList, (state, { payload: { users, total, isOutdated } }) => {
      state.searchList = users;
      state.filterTotalFromServer = total;
      state.hasFailed = false;
      keepFound(state, isOutdated);
    })
    // Leave out clients that the list already has: if new clients have joined, the next page repeats some. If nothing
    // is new, the array must stay the same object, because the list requests the next page for each new array.
    .addCase(actions.appendSearchList, (state, { payload: { users, total } }) => {
      const held = new Set(state.searchList.map(({ id }) => id));
      state.searchList.push(...users.filter(({ id }) => !held.has(id)));
      state.filterTotalFromServer = total;
      keepFound(state);
    })
    .addCase(actions.cleanSearchList, (state) => {
      Object.assign(state, { ...nothingFound, onSearch: state.onSearch });
    })
    .addCase(refreshClientList, (state, action) => {
      // Pulling the list down reloads it, but changes no client.
      if (isInPlace(action) || action.payload.isPull) return;
      state.areActiveOutdated = true;
      for (const { item } of state.recent) item.isOutdated = true;
    })
    .addCase(saveClientsList, (state) => {
      state.areActiveOutdated = false;
      if (!state.onSearch) state.hasFailed = false;
    })
    .addCase(deleteClientFromClientsList, (state, { payload: { id } }) => {
      state.filterTotalFromServer -= leaveOut(state.searchList, id);
      for (const { item } of state.recent) item.total -= leaveOut(item.users, id);
    })
    .addCase(actions.loadingFailed, (state) => {
      state.hasFailed = true;
    })

    .addCase(actions.updateLoadingByType, (state, { payload: { type, value } }) => {
      state[type] = value;
    })
    .addCase(actions.stopLoading, (state) => {
      Object.assign(state, notLoading);
    })
    .addCase(actions.toggleClientTypeMenu, (state, { payload }) => {
      state.showClientTypeMenu = payload;
    })
    .addCase(actions.showProgress, (state, { payload }) => {
      state.inProgress[payload.id] = payload.inProgress;
    });
});

export const persistContactList: SlicePersistence<ContactListState> = { notPersisted: true };

export const contactListReducer = createReducer<ContactListState>({ inProgress: false, data: [] }, (on) => {
  on.addCase(actions.showActivityIndicator, (state, { payload }) => {
    state.inProgress = payload.inProgress;
  }).addCase(actions.fetchContactListSuccess, (state, { payload }) => {
    state.data = payload.data;
  });
});
