import { userProfilesDelete } from '@/common/user/actions';
import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import { resumeSession, saveSessionUser, showActivityIndicator } from '@/feature/people/clients/actions/session';
import { OPEN_MODE, type SessionState } from '@/feature/people/clients/types/session';

/**
 * After a restart, the app continues the session only if it was switched to the client's account. A client in a pop-up isn't
 * stored: otherwise the trainer's own screens would work on that client's data.
 */
export const persist: SlicePersistence<SessionState> = {
  blacklist: ['inProgress'],
  transforms: [
    {
      branches: ['userid', 'type'],
      onPersist: (branch, _name, { type }) => (type === OPEN_MODE.SWITCH_INTO ? branch : undefined),
    },
  ],
};

export const sessionReducer = createReducer<SessionState>({ inProgress: false }, (on) => {
  on.addCase(saveSessionUser, (state, { payload }) => ({ ...state, ...payload }))
    .addCase(resumeSession, (state, { payload }) => ({ ...state, ...payload }))
    // Removes a deleted client from the drawer. During a session with this client, the session is closed elsewhere.
    .addCase(userProfilesDelete, (state, { payload }) => {
      if (payload.id === state.cachedUserId && !state.userid) state.cachedUserId = undefined;
    })
    .addCase(showActivityIndicator, (state, { payload }) => {
      state.inProgress = payload.inProgress;
    });
});
