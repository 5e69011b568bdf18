import { mergeMap, switchMap } from 'rxjs';
import { configFetchStatus, Status } from '@/core/requests/fetchStatus';
import { catchFailure, startWithEndWith } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import {
  getGoogleCalendarConnection,
  setCalendarConnection,
  setCalendarConnectionStatus,
} from '@/feature/schedule/appointments/actions';

const setStatus = (status: Status) => setCalendarConnectionStatus(configFetchStatus(status));

/** Checks whether the trainer has connected a calendar. If the request fails, the previous state stays. */
const getPersonalCalendarConnectionEpic: Epic = (actions, { getState }, { personalCalendarService, User }) =>
  actions.pipe(
    ofType(getGoogleCalendarConnection),
    switchMap(() =>
      personalCalendarService.getPersonalCalendarUser$(User.id(getState(), true)).pipe(
        mergeMap((id): Action[] => [setStatus(Status.Success), setCalendarConnection(id)]),
        catchFailure(setStatus(Status.Error)),
        startWithEndWith<Action>(setStatus(Status.Loading)),
      ),
    ),
  );

export const personalCalendarEpics = combineEpics(getPersonalCalendarConnectionEpic);
