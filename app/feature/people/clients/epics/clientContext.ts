import { filter, map } from 'rxjs';
import { getUserProfiles } from '@/common/user/requests/actions';
import { type Epic, ofType } from '@/core/store/epics';
import { setClientContext } from '@/feature/people/clients/actions/session';

/** Screens that show a client's item name the client, whom the trainer may never have opened before. */
export const clientContextEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(setClientContext),
    map(({ payload }) => payload.clientID),
    filter((clientID) => clientID !== undefined),
    filter((clientID) => !getState().userProfile[clientID]),
    map((clientID) => getUserProfiles([clientID])),
  );
