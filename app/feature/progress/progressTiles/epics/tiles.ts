import { catchError, exhaustMap, filter, map, merge, mergeMap, type Observable, takeUntil } from 'rxjs';
import type { DashTile } from '@/common/user/requests/types';
import { untilUserSwitched } from '@/common/user/untilUserSwitched';
import { answerFailure, catchFailure, handleServerError, startWithEndWith } from '@/core/requests/helpers';
import { switchPer } from '@/core/requests/switchPer';
import type { Action } from '@/core/store/action';
import { type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import {
  dashboardStoreTilesConfiguration,
  fetchSelectedTiles,
  getDashConfigration,
  setDashConfigration,
  toggleTilesLoading,
  updateBodyStatsTiles,
  updateHealthDataTiles,
  updateNutritionTiles,
  updatePhotosTile,
} from '@/feature/progress/progressTiles/actions';
import { loadTile } from '@/feature/progress/progressTiles/loadTile';
import {
  DEFAULT_CONFIGURATION,
  getTilesConfigurationState,
  selectedTilesConfiguration,
  tilesToFilter,
} from '@/feature/progress/progressTiles/selectors';
import { tileActions } from '@/feature/progress/progressTiles/tileActions';
import { TILES } from '@/feature/progress/progressTiles/types';

const showTiles = (tiles: DashTile[] | null): Action[] => [
  dashboardStoreTilesConfiguration(tiles),
  fetchSelectedTiles(tiles),
];

export const getDashConfigrationEpic: Epic = (actions, { getState }, { User, userService }) =>
  actions.pipe(
    ofType(getDashConfigration),
    exhaustMap(() =>
      userService.getDashConfiguration$(User.id(getState())).pipe(
        // If the user has saved a new order during this load, the response may contain the old one. So ignore it.
        takeUntil(actions.pipe(ofType(dashboardStoreTilesConfiguration))),
        mergeMap(({ data }) => showTiles(data?.tiles ?? null)),
        // If the load fails, show the tiles in the client's own order if the store has it. Otherwise show the default
        // tiles.
        answerFailure(() => {
          const tiles = getTilesConfigurationState(getState());
          return showTiles(tiles?.length ? tiles : null);
        }),
        startWithEndWith(toggleTilesLoading(true), toggleTilesLoading(false)),
        untilUserSwitched(actions),
      ),
    ),
  );

const has = (tiles: DashTile[] | null, kind: string) => tiles?.some(({ type }) => type === kind) === true;

export const setDashConfigrationEpic: Epic = (actions, { getState }, { User, userService }) =>
  actions.pipe(
    ofType(setDashConfigration),
    mergeMap(({ payload }) => {
      const state = getState();
      const userID = User.id(state);
      // Clients don't see the tile for movement screenings, so it is missing in the order that they save. Keep it for the
      // trainer.
      const stored = getTilesConfigurationState(state);
      const seen = stored ?? [];
      const before = stored ?? DEFAULT_CONFIGURATION;
      const isKept = User.isClient(state) && has(before, TILES.fmsScore) && !has(payload.tiles, TILES.fmsScore);
      const edited = isKept ? [...payload.tiles, { type: TILES.fmsScore }] : payload.tiles;
      return userService.setDashConfiguration$(userID, { seen, edited }).pipe(
        filter(() => User.id(getState()) === userID),
        mergeMap(showTiles),
        catchError(handleServerError(strings.dialogs.errorSave)),
      );
    }),
  );

/** Loads the data of tiles. A newer load of the same tile cancels the older one. */
export const fetchSelectedTilesEpic: Epic = (actions, { getState }, services) => {
  const selected = actions.pipe(
    ofType(fetchSelectedTiles),
    mergeMap(({ payload }) => selectedTilesConfiguration(payload.tiles, tilesToFilter(getState()))),
  );
  const photos = actions.pipe(
    ofType(updatePhotosTile),
    map(() => TILES.progressPhoto),
  );
  return merge(selected, photos).pipe(
    switchPer(
      (kind) => kind,
      (kind): Observable<Action> => {
        const { setProgress } = tileActions[kind];
        const state = getState();
        const userID = services.User.id(state);
        const units = services.Units.units(state);
        return loadTile(kind, { userID, units, services }).pipe(
          catchFailure(),
          startWithEndWith(setProgress(true), setProgress(false)),
          untilUserSwitched(actions),
        );
      },
    ),
  );
};

const { bloodPressure, bodyFat, bodyWeight, caloricIntake, calorieOut, fmsScore } = TILES;
const { leanBodyMass, restingHeartRate, sleep, steps } = TILES;

/** Creates an epic that reloads the tiles of a group, if they are on the client's home. */
const updateGroup =
  (asked: { type: string }, group: readonly string[]): Epic =>
  (actions, { getState }) =>
    actions.pipe(
      ofType(asked.type),
      map(() => {
        const tiles = getTilesConfigurationState(getState()) ?? DEFAULT_CONFIGURATION;
        return fetchSelectedTiles(tiles.filter(({ type }) => group.includes(type)));
      }),
    );

export const updateHealthDataTilesEpic = updateGroup(updateHealthDataTiles, [
  steps,
  sleep,
  restingHeartRate,
  bloodPressure,
  calorieOut,
]);
export const updateBodyStatsTilesEpic = updateGroup(updateBodyStatsTiles, [
  bodyWeight,
  bodyFat,
  leanBodyMass,
  fmsScore,
]);
export const updateNutritionTilesEpic = updateGroup(updateNutritionTiles, [caloricIntake]);
