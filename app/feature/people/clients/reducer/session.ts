import { userProfilesDelete } from '@/common/user/actions';
import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import { resumeSession, saveSessionUser, showActivityIndicator } from '@/feature/people/clients/actions/session';
import { OPEN_MODE, type SessionState } from '@/feature/people/clients/types/session';

/**
 * The app comes back in the session that it was killed in. A client who was only looked at in a pop-up is gone with it:
 * else the trainer's own screens would work on that client.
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
    // Nobody switches to a client who is gone. Whoever is in their session is led out of it.
    .addCase(userProfilesDelete, (state, { payload }) => {
      if (payload.id === state.cachedUserId && !state.userid) state.cachedUserId = undefined;
    })
    .addCase(showActivityIndicator, (state, { payload }) => {
      state.inProgress = payload.inProgress;
    });
});
