import {
  catchError,
  concatMap,
  defer,
  from,
  map,
  mergeMap,
  Observable,
  of,
  takeUntil,
  takeWhile,
  tap,
  toArray,
} from 'rxjs';
import { fetchTrainingPlanWorkouts } from '@/common/programs/actions';
import { endForm } from '@/common/workflow/endForm';
import { showInfo, showPromt } from '@/core/requests/actions';
import { getErrorResponseData, handleServerError } from '@/core/requests/helpers';
import { forPressedForm } from '@/core/requests/pressedForm';
import { isRefusal } from '@/core/server/failures';
import { RefusalCode } from '@/core/server/refusalCodes';
import type { Action } from '@/core/store/action';
import { type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { logoutUser } from '@/feature/signIn/login/actions';
import { lookForCopy } from '@/feature/training/workoutDef/lookForCopy';
import type { ForceType } from '@/feature/training/workoutDef/types';
import { importWorkouts } from '@/feature/training/workoutLibrary/importing/actions';
import type { ChosenWorkout } from '@/feature/training/workoutLibrary/importing/types';

const { dialogs, videoWorkout } = strings;
const texts = videoWorkout.import;

/** The result for a workout. "stopped" means that the trainer has cancelled the import. */
type End = 'copied' | 'skipped' | 'refused' | 'stopped';

/**
 * Copies the selected workouts one after the other, even if the trainer leaves the screen. Workouts that couldn't be
 * copied stay selected, so that the trainer can try again.
 */
export const copyEpic: Epic = (actions, { dispatch, getState }, services) =>
  actions.pipe(
    ofType(importWorkouts),
    mergeMap(({ payload: { planID, userID, workouts, onDone } }) => {
      const refusals: unknown[] = [];

      /** Asks the trainer with a dialog. Continues with the observable that belongs to the pressed button. */
      const ask$ = (show: (goOn: (next$: Observable<End>) => () => void) => Action) =>
        new Observable<End>((asked) => void dispatch(show((next$) => () => void next$.subscribe(asked))));

      const copy$ = forPressedForm((workout: ChosenWorkout, forceType: ForceType | null = null): Observable<End> => {
        const wanted = { name: workout.name, trainingPlanID: planID, userID, isRenamed: forceType === 'rename' };
        const look = lookForCopy(wanted, getState(), services);
        return services.workoutDefService.copy$(workout.id, planID, userID, null, look, forceType).pipe(
          map((): End => 'copied'),
          catchError((failure) => answer$(workout, failure)),
        );
      });

      const answer$ = (workout: ChosenWorkout, failure: unknown): Observable<End> => {
        const copyAs$ = (forceType: ForceType) => defer(() => copy$(workout, forceType));
        switch (getErrorResponseData(failure)?.code) {
          case RefusalCode.nameTaken:
            return ask$((goOn) =>
              showPromt(texts.nameTaken, texts.replaceOrKeep(workout.name), [
                { text: texts.replace, style: 'destructive', onPress: goOn(copyAs$('replace')) },
                { text: texts.keepBoth, onPress: goOn(copyAs$('rename')) },
                { text: dialogs.cancel, style: 'cancel', onPress: goOn(of('stopped')) },
              ]),
            );
          case RefusalCode.videoWorkoutNameTaken:
            return ask$((goOn) => showInfo(texts.nameTaken, texts.videoStays(workout.name), goOn(of('skipped'))));
        }
        if (!isRefusal(failure)) throw failure;
        refusals.push(failure);
        return of('refused');
      };

      const reload = () => (services.User.id(getState()) === userID ? [fetchTrainingPlanWorkouts(planID)] : []);
      /**
       * True if the trainer has cancelled the import before its last workout. The workouts that are left then stay
       * selected.
       */
      const isLeftOver = (ends: End[]) => ends.at(-1) === 'stopped' && ends.length < workouts.length;
      return from(workouts).pipe(
        concatMap((workout) =>
          copy$(workout).pipe(tap((end) => (end === 'copied' || end === 'skipped') && onDone(workout.id))),
        ),
        takeWhile((end) => end !== 'stopped', true),
        toArray(),
        tap(() => {
          if (refusals.length) throw refusals[0];
        }),
        // Close the screen after the import. If the only selected workout was skipped, keep the screen open, so that
        // the trainer can select another one.
        endForm(services, reload, {
          isSaved: (ends) => !isLeftOver(ends) && (ends.length > 1 || ends[0] !== 'skipped'),
        }),
        catchError((failure) => handleServerError(dialogs.errorSave, reload())(failure)),
        takeUntil(actions.pipe(ofType(logoutUser))),
      );
    }),
  );
