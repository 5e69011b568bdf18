import { concat, exhaustMap, map, mergeMap, type Observable, of, takeUntil, tap } from 'rxjs';
import { closeScreenOf } from '@/common/navigation/closeScreenOf';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { RouteNames } from '@/common/navigation/routeNames';
import { endForm } from '@/common/workflow/endForm';
import type { Exercise } from '@/common/workouts/types';
import { showInfo } from '@/core/requests/actions';
import {
  answerFailure,
  catchFailure,
  checkConnectionBefore,
  getErrorResponseData,
  isConnected,
  startWithEndWith,
} from '@/core/requests/helpers';
import { inPlace, inPlaceOf } from '@/core/requests/inPlace';
import { findRecent } from '@/core/requests/recent';
import { switchPer } from '@/core/requests/switchPer';
import { isFinalRefusal } from '@/core/server/failures';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType, type StoreHandle } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { exerciseGone, updateExercise, updateSearch } from '@/feature/training/exerciseLibrary/actions';
import {
  addNewExercise,
  deleteExercise,
  getExercise,
  refreshExercise,
  saveExerciseTags,
  saveExistingExercise,
  sendExerciseVideo,
  setEditExerciseData,
  showActivityIndicator,
} from '@/feature/training/exerciseLibrary/edit/actions';
import { currentExercise } from '@/feature/training/exerciseLibrary/edit/selectors';
import { cancelUploads } from '@/feature/training/exerciseLibrary/edit/videosOnTheWay';
import { type NewExercise, type SeenExercise, videoOf } from '@/feature/training/exerciseLibrary/service';
import { buildTagsArray } from '@/feature/training/exerciseLibrary/tags';
import type { ExerciseTagRecord } from '@/feature/training/exerciseLibrary/types';

const { dialogs } = strings;

/** Shows the server's message if there is one, because it says why a name is refused. */
const showSaveError = (failure: unknown, onRead?: () => void) => [
  showInfo(getErrorResponseData(failure)?.message ?? dialogs.errorSave, undefined, onRead),
];

/** Loads an exercise for the editor. A new load of the same exercise cancels a pending one. */
const getEpic: Epic = (actions, { getState }, { exerciseService }) =>
  actions.pipe(
    ofType(getExercise),
    switchPer(
      ({ payload }) => payload.id,
      (asked) => {
        const { id } = asked.payload;
        const known = findRecent(getState().knownExercises.opened, String(id));
        const load = exerciseService.get$(id).pipe(
          mergeMap(({ data }) => [setEditExerciseData(data), updateExercise(id, data)]),
          inPlaceOf(asked, known, {
            progress: (isLoading) => showActivityIndicator(id, isLoading),
            fail: (failure) => (isFinalRefusal(failure) ? [exerciseGone(id)] : []),
          }),
        );
        return concat(of(...(known ? [setEditExerciseData(known)] : [])), load);
      },
    ),
  );

/**
 * Reloads an exercise without a loading indicator. A change by the user cancels the reload, because the response could contain
 * the old values.
 */
const refreshEpic: Epic = (actions, _store, { exerciseService }) =>
  actions.pipe(
    ofType(refreshExercise),
    exhaustMap(({ payload: { id } }) =>
      exerciseService.get$(id).pipe(
        mergeMap(({ data }) => [setEditExerciseData(data), updateExercise(id, data)]),
        catchFailure(),
        takeUntil(actions.pipe(ofType(getExercise, saveExistingExercise, saveExerciseTags))),
      ),
    ),
  );

/** The number of search results in which to look for a name. */
const NAMESAKES = 50;

/**
 * If the response to the request for a new exercise got lost, checks whether the server has added the exercise. Names
 * are unique, so it must be the one with the same name and data.
 */
const findAdded$ = ({ name, description, recordType }: NewExercise, { exerciseService }: Services) =>
  exerciseService
    .search$({ phrase: name, count: NAMESAKES })
    .pipe(
      map(
        ({ data }) =>
          data.exercises.find(
            (one) =>
              one.isCustom &&
              one.name === name.trim() &&
              one.recordType === recordType &&
              (one.description ?? '') === (description ?? ''),
          )?.id,
      ),
    );

const addEpic: Epic = (actions, _store, services) =>
  actions.pipe(
    ofType(addNewExercise),
    mergeMap((action) =>
      of(action).pipe(
        checkConnectionBefore(({ payload: { fileInfo, ...exercise } }) => {
          const added = { ...exercise, videoType: 'awss3' } as const;
          return services.exerciseService.add$(added, { find$: () => findAdded$(added, services) }).pipe(
            tap(() => services.InfoBlock.showSavedBlock()),
            endForm(services, (id) => [updateSearch(), ...(fileInfo ? [sendExerciseVideo(fileInfo, id)] : [])]),
            answerFailure(showSaveError),
          );
        }),
      ),
    ),
  );

type Save = {
  id: number;
  data: Partial<Exercise>;
  saved$: Observable<unknown>;
  onRefused?: () => void;
  /** Options for `endForm`, which closes the form after the save. */
  way?: Parameters<typeof endForm>[2];
};

const seeExercise = (state: RootState, id: number): SeenExercise | undefined => {
  const { originalTags: tags, description, ...exercise } = currentExercise(state);
  return exercise.id === id && tags ? { description, tags, video: videoOf(exercise) } : undefined;
};

/** Saves an exercise and reloads it. The loading indicator stays visible until the end of the reload. */
const save = ({ id, data, saved$, onRefused, way }: Save, { getState }: StoreHandle, services: Services) => {
  const isDone = showActivityIndicator(id, false);
  const end = endForm(
    services,
    // If the editor still shows the exercise, reload it without a loading indicator, because the saved values are
    // already visible.
    () => [updateExercise(id, data), currentExercise(getState()).id === id ? inPlace(getExercise(id)) : isDone],
    way,
  );
  return isConnected().pipe(
    mergeMap((connected): Observable<Action> => {
      if (!connected) return of(showInfo('', dialogs.errorNoConnection, onRefused));
      return saved$.pipe(
        tap(() => services.InfoBlock.showSavedBlock()),
        end,
        answerFailure((failure) => [isDone, ...showSaveError(failure, onRefused)]),
        startWithEndWith(showActivityIndicator(id, true)),
      );
    }),
  );
};

const saveEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(saveExistingExercise),
    mergeMap(({ payload }) => {
      const { id, data, seen } = payload;
      const { exerciseService } = services;
      const { description } = data;
      const change$ = () =>
        description === undefined
          ? exerciseService.set$(id, data)
          : exerciseService.setDescription$(id, { seen: { description: seen }, edited: { description } });
      const saved$ =
        data.videoType === 'none' ? exerciseService.removeVideo$(id, seeExercise(store.getState(), id)) : change$();
      return save({ ...payload, saved$, way: { close: () => [] } }, store, services);
    }),
  );

const saveTagsEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(saveExerciseTags),
    mergeMap(({ payload: { id, edit, isZarvo } }) => {
      const toTags = (tags: ExerciseTagRecord) => buildTagsArray(tags, isZarvo);
      const saved$ = services.exerciseService.setTags$(id, edit, toTags);
      return save({ id, data: { tags: toTags(edit.edited) }, saved$ }, store, services);
    }),
  );

/** Deletes an exercise. Also deselects it in the workout builder, and cancels the uploads of its videos. */
const deleteEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(deleteExercise),
    mergeMap((action) =>
      of(action).pipe(
        checkConnectionBefore(({ payload: { id } }) =>
          services.exerciseService.delete$(id, seeExercise(getState(), id)).pipe(
            tap(() => services.InfoBlock.showDeletedBlock()),
            mergeMap(() => [
              ...cancelUploads(getState(), id),
              ...closeScreenOf(id, [RouteNames.ExerciseEdit], services),
              exerciseGone(id),
              updateSearch(),
            ]),
            catchFailure(showInfo(dialogs.errorDelete)),
            startWithEndWith(showActivityIndicator(id, true), showActivityIndicator(id, false)),
          ),
        ),
      ),
    ),
  );

export const saveEpics = combineEpics(
  getEpic,
  refreshEpic,
  addEpic,
  saveEpic,
  saveTagsEpic,
  deleteEpic,
  reloadEpic([RouteNames.ExerciseEdit], ({ id }) => getExercise(id)),
);
