import { map } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { type Epic, ofType } from '@/core/store/epics';
import { workoutBuilderAddWOD } from '@/feature/workoutBuilder/actions';

export const openWODEpic: Epic = (actions) =>
  actions.pipe(
    ofType(workoutBuilderAddWOD),
    map(({ payload }) =>
      navigateTo(RouteNames.WorkoutBuilder, { ...payload, transition: { type: TRANSITION_TYPES.SLIDE_VERTICAL } }),
    ),
  );
