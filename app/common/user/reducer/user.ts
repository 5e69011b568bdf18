import {
  deleteClientFromClientsList,
  saveClientsList,
  saveUserLocations,
  setDeviceTimezone,
  setUserLocalPreference,
  storeClientSummary,
  storeUserConsulation,
  storeUserPermission,
  updateConnectionToken,
  updateToken,
  userDocument,
} from '@/common/user/actions';
import { toStoredRow } from '@/common/user/clientRow';
import type { UserState } from '@/common/user/types';
import { clearCached } from '@/core/appEvents/actions';
import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import { loginSuccess } from '@/feature/signIn/login/actions';

/** Not persisted: the connection token, which can be used only once, and the permissions, which can change. */
export const persist: SlicePersistence<UserState> = {
  blacklist: ['connectionToken', 'userPermissions'],
  secrets: { branches: ['token'], owner: 'userid' },
  transforms: [{ branches: ['clients'], onPersist: (clients: UserState['clients']) => clients.map(toStoredRow) }],
};

export const initialState: UserState = {
  userConsulation: {},
  clients: [],
  userLocations: [],
  userPermissions: {},
  clientSummary: {},
  deviceTimezone: false,
  localPreference: { closeCaption: null },
};

export const userReducer = createReducer(initialState, (on) => {
  on.addCase(userDocument, (state, { payload }) => ({ ...state, ...payload }))
    // Stores the user from this action, too: when the app signs in the user again after repeated crashes, no other
    // action contains the user.
    .addCase(loginSuccess, (state, { payload }) => ({ ...state, ...payload }))
    .addCase(updateToken, (state, { payload }) => {
      state.token = payload.token;
    })
    .addCase(updateConnectionToken, (state, { payload }) => {
      state.connectionToken = payload.connectionToken;
    })
    .addCase(saveClientsList, (state, { payload }) => {
      state.clients = payload;
    })
    .addCase(deleteClientFromClientsList, (state, { payload }) => {
      state.clients = state.clients.filter(({ id }) => id !== payload.id);
    })
    .addCase(storeClientSummary, (state, { payload }) => {
      // Keep the old summary if loading a new one has failed.
      state.clientSummary[payload.clientID] = payload.clientSummary ?? state.clientSummary[payload.clientID] ?? null;
    })
    .addCase(saveUserLocations, (state, { payload }) => {
      state.userLocations = payload;
    })
    .addCase(storeUserPermission, (state, { payload: { id, data } }) => {
      state.userPermissions[id] = { ...state.userPermissions[id], ...data };
      // A trainer who no longer manages the client must not keep the client's data.
      if (data.manageUser === false) {
        delete state.clientSummary[id];
        delete state.userConsulation[id];
      }
    })
    .addCase(storeUserConsulation, (state, { payload }) => {
      const { userID, consultation } = payload;
      if (consultation) state.userConsulation[userID] = consultation;
      else delete state.userConsulation[userID];
    })
    .addCase(setDeviceTimezone, (state, { payload }) => {
      state.deviceTimezone = payload.deviceTimezone;
    })
    .addCase(setUserLocalPreference, (state, { payload }) => {
      Object.assign(state.localPreference, payload.preference);
    })
    .addCase(clearCached, (state) => {
      state.userPermissions = {};
    });
});
