/*
 * Turns a tile kind into one request, or two for movement screenings, and an action carrying the
 * result. The `loaders` table picks the loader, which asks a service for data, reduces the answer
 * to dated points and hands these to `buildTile`; the table then pipes the tile into the action
 * that stores it. Photos skip `buildTile`, as they have ids instead of a line. Nothing here
 * dispatches or catches errors, so both are left to the subscriber.
 */
import { forkJoin, map, type Observable } from 'rxjs';
import { monthsAgo } from '@/common/graphs/windows';
import { formatNumber } from '@/common/nutrition/formatNumber';
import type { UnitsRecord } from '@/common/units/types';
import { HEALTH_DATA_UNIT } from '@/common/units/units';
import type { Action } from '@/core/store/action';
import type { Services } from '@/core/store/state';
import type { FmsType } from '@/feature/progress/fms/types';
import type { ScoredScreen } from '@/feature/progress/graphs/service';
import {
  type DaySum,
  setDateTimeTo6pmInUTC,
  sumCaloriesDataByDate,
  sumDataByDate,
  sumSleepDataByDate,
  takeLastDataByDate,
} from '@/feature/progress/healthSync/sums';
import { HEALTH_DATA_TYPE, type HealthEntry } from '@/feature/progress/healthSync/types';
import { getPhotoIDs } from '@/feature/progress/photos/days';
import * as actions from '@/feature/progress/progressTiles/actions';
import { buildTile } from '@/feature/progress/progressTiles/buildTile';
import type { TileData, TileKind } from '@/feature/progress/progressTiles/types';

type Asked = { userID: number; units: UnitsRecord; services: Services };

const { bloodPressure, calorieOut, restingHeartRate, sleep, step } = HEALTH_DATA_TYPE;

/**
 * A function and not a constant, so that each request computes its range anew. A constant would
 * keep the range of the moment when the module was loaded, however long the app stays open.
 */
const getSpan = () => ({ startDate: monthsAgo(3), endDate: monthsAgo(0) });

/**
 * `asked` is the unit sent with the request, and is left out of it when missing. `shown` replaces
 * the unit of the answer on the tile. With neither, as for lean body mass, the tile shows the unit
 * that the answer names.
 */
const loadBodyStat = (
  { userID: userid, services }: Asked,
  type: 'bodyweight' | 'bodyfatpercent' | 'leanbodymass',
  { asked, shown }: { asked?: string; shown?: string } = {},
) =>
  services.GraphsService.getBodystats$({ type, userid, ...getSpan(), ...(asked && { unit: asked }) }).pipe(
    map(({ points, unit }) => buildTile(points, shown ?? unit, type)),
  );

/**
 * `sum` turns the entries into the values per day that become the points. Steps use the default,
 * while heart rate and burned calories pass their own function.
 */
const loadHealthData = (
  { userID, services }: Asked,
  type: typeof step | typeof restingHeartRate | typeof calorieOut,
  sum: (entries: readonly HealthEntry[]) => DaySum[] = sumDataByDate,
) =>
  services.healthDataService
    .getList$({ userID, type, ...getSpan() })
    .pipe(map(({ healthData }) => buildTile(sum(healthData), HEALTH_DATA_UNIT[type], type)));

const loadSleep = ({ userID, services }: Asked) => {
  const { startDate, endDate } = getSpan();
  // `map` also passes the index and the array, so a second parameter added to
  // `setDateTimeTo6pmInUTC` would receive 0 for the start and 1 for the end.
  const [startTime, endTime] = [startDate, endDate].map(setDateTimeTo6pmInUTC);
  return services.healthDataService
    .getListSleep$({ userID, startTime, endTime })
    .pipe(map((answer) => buildTile(sumSleepDataByDate(answer.sleep), HEALTH_DATA_UNIT.sleep, sleep)));
};

/** Loads blood pressures. They aren't summed up by day: each reading is a point of both lines. */
const loadBloodPressure = ({ userID, services }: Asked) =>
  services.healthDataService.getList$({ userID, type: bloodPressure, ...getSpan() }).pipe(
    map(({ healthData }): TileData => {
      const toTile = (name: 'systolic' | 'diastolic') => {
        // A reading that lacks one of the numbers counts as 0 there and isn't dropped, so both
        // lines are built from the same number of points.
        const points = healthData.map(({ date, data }) => ({ date, value: data[name] ?? 0 }));
        return buildTile(points, HEALTH_DATA_UNIT.bloodPressure, bloodPressure);
      };
      const lower = toTile('diastolic');
      // The upper value supplies the tile's main line, value, unit and date. Only the line and the
      // value are taken from the lower one, under names that don't overwrite those.
      return { ...toTile('systolic'), graphDataAdditional: lower.graphData, additionalValue: lower.value };
    }),
  );

/**
 * Loads both types of movement screenings, and shows the type that was done last. If both were done on the same day, shows the
 * full one.
 */
const loadFms = ({ userID: userid, units: { unitBodystats }, services }: Asked) => {
  const load = (type: FmsType) => {
    // Leaves out screenings without a score, but keeps a score of 0.
    const toPoint = ({ date, score }: ScoredScreen) => (score === undefined ? [] : [{ date, value: score }]);
    return services.GraphsService.getFMS$({ userid, ...getSpan(), view: 'date', unitBodystats, type }).pipe(
      map((screens) => buildTile(screens.flatMap(toPoint), '', screens.length ? type : '')),
    );
  };
  // `forkJoin` emits once both requests have completed, and fails if either fails. The dates are
  // compared as text, which gives the right order only if they begin with the year. A missing date
  // counts as an empty text, so with no dates at all the full one is returned.
  return forkJoin([load('modified'), load('full')]).pipe(
    map(([modified, full]) => ((modified.lastRecordedDate ?? '') > (full.lastRecordedDate ?? '') ? modified : full)),
  );
};

const loadNutrition = ({ userID, services }: Asked) => {
  const { startDate, endDate } = getSpan();
  return services.dailyNutritionService.getList$(userID, startDate, endDate).pipe(
    map(({ data: { nutrition } }): TileData => {
      // Days without a calorie number are left out, so they don't pull the line down to 0. A
      // logged 0 stays.
      const tile = buildTile(
        nutrition.flatMap(({ date, calories }) =>
          calories === undefined ? [] : [{ date, value: formatNumber(calories) }],
        ),
        HEALTH_DATA_UNIT.calorieOut,
      );
      // `||` and not `??`, so that an empty date becomes `null` too.
      return { ...tile, date: tile.lastRecordedDate || null };
    }),
  );
};

/**
 * Uses just the first element of the answer. An empty list gives no ids and no date.
 */
const loadPhotos = ({ userID, services }: Asked) =>
  services.PhotoService.getList$(userID, 3, 0).pipe(
    map(([newest]) => ({ getIds: newest ? getPhotoIDs([newest]) : [], lastRecordedDate: newest?.date })),
  );

/**
 * The `Record` type makes the compiler demand a loader for each tile kind. The entries are
 * functions, so a request is built only for the kind that is looked up.
 */
const loaders: Record<TileKind, (asked: Asked) => Observable<Action>> = {
  steps: (asked) => loadHealthData(asked, step).pipe(map(actions.dashboardProgressSteps)),
  sleep: (asked) => loadSleep(asked).pipe(map(actions.dashboardProgressSleep)),
  bodyWeight: (asked) =>
    loadBodyStat(asked, 'bodyweight', { asked: asked.units.unitWeight }).pipe(map(actions.dashboardProgressWeight)),
  bodyFat: (asked) => loadBodyStat(asked, 'bodyfatpercent', { shown: '%' }).pipe(map(actions.dashboardProgressBodyFat)),
  progressPhoto: (asked) => loadPhotos(asked).pipe(map(actions.dashboardProgressPhotos)),
  caloricIntake: (asked) => loadNutrition(asked).pipe(map(actions.dashboardProgressCalories)),
  restingHeartRate: (asked) =>
    loadHealthData(asked, restingHeartRate, takeLastDataByDate).pipe(map(actions.dashboardProgressHeartRate)),
  bloodPressure: (asked) => loadBloodPressure(asked).pipe(map(actions.dashboardProgressBloodPressure)),
  fmsScore: (asked) => loadFms(asked).pipe(map(actions.dashboardProgressFMS)),
  leanBodyMass: (asked) => loadBodyStat(asked, 'leanbodymass').pipe(map(actions.dashboardProgressLeanBodyMass)),
  calorieOut: (asked) =>
    loadHealthData(asked, calorieOut, sumCaloriesDataByDate).pipe(map(actions.dashboardProgressCaloriesOut)),
};

/** Loads a tile's data of the last three months, and emits the action that stores it. */
export const loadTile = (kind: TileKind, asked: Asked) => loaders[kind](asked);
