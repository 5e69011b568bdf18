import { filter, map } from 'rxjs';
import { getUserProfiles } from '@/common/user/requests/actions';
import { type Epic, ofType } from '@/core/store/epics';
import { setClientContext } from '@/feature/people/clients/actions/session';

/** Loads the client's profile if it is missing: a screen can show an item of a client whom the trainer has never opened. */
export const clientContextEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(setClientContext),
    map(({ payload }) => payload.clientID),
    filter((clientID) => clientID !== undefined),
    filter((clientID) => !getState().userProfile[clientID]),
    map((clientID) => getUserProfiles([clientID])),
  );
