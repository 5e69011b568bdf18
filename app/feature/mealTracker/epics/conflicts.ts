import { mergeMap } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { setPartnerConflictData, showPartnerConflictAlert } from '@/feature/mealTracker/actions/conflicts';

const showConflictEpic: Epic = (actions) =>
  actions.pipe(
    ofType(showPartnerConflictAlert),
    mergeMap(({ payload }) => [
      setPartnerConflictData(payload),
      navigateTo(RouteNames.PartnerAppConflictModal, {
        type: payload.type,
        transition: { type: TRANSITION_TYPES.FADE, modal: true },
      }),
    ]),
  );

/** Days that a partner's diary fills. */
export const conflictEpics = combineEpics(showConflictEpic);
