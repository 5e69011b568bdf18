import { forkJoin, mergeMap } from 'rxjs';
import { userProfileAction } from '@/common/user/actions';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { catchFailure } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { updateNotes } from '@/feature/people/trainerNotes/actions';
import { updateGoals } from '@/feature/progress/goals/actions';
import { getClientInfo } from '@/feature/schedule/appointments/actions';

/** Loads the goals, notes and profile of a client. If one request fails, none of them is stored. */
const getClientInfoEpic: Epic = (actions, { getState }, { goalService, trainerNoteService, Units, userService }) =>
  actions.pipe(
    ofType(getClientInfo),
    exhaustRepeats(({ payload: { id } }) =>
      forkJoin([
        goalService.getAllUnderWay$(id),
        trainerNoteService.getList$(id),
        // Stored profiles have the height in the current user's unit.
        userService.getProfiles$([id], Units.units(getState()).unitBodystats),
      ]).pipe(
        mergeMap(([goals, { data: notes }, { usrProfile }]): Action[] => {
          const profile = usrProfile?.[0];
          return [
            updateGoals(id, goals),
            updateNotes(id, notes.trainerNotes, notes.total),
            ...(profile ? [userProfileAction(id, profile)] : []),
          ];
        }),
        catchFailure(),
      ),
    ),
  );

export const clientInfoEpics = combineEpics(getClientInfoEpic);
