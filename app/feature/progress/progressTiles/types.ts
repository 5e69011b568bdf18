import type { DailyNutrition, NutritionTargets } from '@/common/nutrition/types';
import type { DashTile } from '@/common/user/requests/types';
import type { AccomplishmentRecord } from '@/feature/progress/accomplishments/types';

/** The measures that a tile can show. The values are the server's names. */
export const TILES = {
  steps: 'steps',
  sleep: 'sleep',
  bodyWeight: 'bodyWeight',
  bodyFat: 'bodyFat',
  progressPhoto: 'progressPhoto',
  caloricIntake: 'caloricIntake',
  restingHeartRate: 'restingHeartRate',
  bloodPressure: 'bloodPressure',
  fmsScore: 'fmsScore',
  leanBodyMass: 'leanBodyMass',
  calorieOut: 'calorieOut',
} as const;
export type TileKind = keyof typeof TILES;
export type FigureKind = Exclude<TileKind, 'progressPhoto'>;

/** A point of a tile's line. `x` is the number of days since the first point. */
export type TilePoint = { x: number; y: number };

/** A tile's data of the last three months. */
export type TileData = {
  /** The points of the line, the oldest first. If there are none, `value` has no meaning. */
  graphData: TilePoint[];
  /** The latest value. For sleep it is in seconds. */
  value: number;
  unit: string;
  /** The date of the latest value. Missing or empty if there is no value. */
  lastRecordedDate?: string;
  /** The type of body stat, health data or movement screening that the value belongs to. */
  type?: string;
  /** The lower value of a blood pressure. */
  additionalValue?: number;
  /** The points of a second line, for the lower values of a blood pressure. */
  graphDataAdditional?: TilePoint[];
  /** The last day on which meals were logged. */
  date?: string | null;
};

/** The photos of the latest day that has any. */
export type PhotosTileData = { getIds: number[]; lastRecordedDate?: string };

type Loading = { inProgress?: boolean };

/** The data of the selected user's tiles. A tile that was never loaded has no entry. During a reload a tile keeps its data. */
export type ProgressState = {
  weight?: Partial<TileData> & Loading;
  steps?: Partial<TileData> & Loading;
  sleep?: Partial<TileData> & Loading;
  bloodPressure?: Partial<TileData> & Loading;
  calorieOut?: Partial<TileData> & Loading;
  bodyFat?: Partial<TileData> & Loading;
  heartRate?: Partial<TileData> & Loading;
  leanBodyMass?: Partial<TileData> & Loading;
  calories?: Partial<TileData> & Loading;
  fms?: Partial<TileData> & Loading;
  photos?: { links?: PhotosTileData } & Loading;
};

/** The selected user's accomplishments, the newest first. All fields but `data` are calculated from it. */
export type AccomplishmentsFeed = {
  /**
   * All loaded records, also of types that this version doesn't know, because their number determines where the next page
   * begins.
   */
  data: AccomplishmentRecord[];
  /** The records whose type this version knows, by id. */
  byId: Record<number, AccomplishmentRecord>;
  /** The ids of the records in `byId`, in the order of the list. */
  allIds: number[];
  /** Contains the id of each day's first record, above which the list shows the date. */
  itemsWithDateSection: Record<number, true>;
  formattedDateById?: Record<number, string>;
  /** True while the first page is loading. */
  inProgress: boolean;
  /** True while a further page is loading. */
  bottomInProgress: boolean;
};

/**
 * The data of the selected user's home. It is cleared when a trainer selects another client, and late responses for the
 * previous client are dropped. Filled by this feature's epics.
 */
export type ClientDashboardState = {
  /** The nutrition data of the days that the home can show, and the nutrition goal. `goal` is `null` if there is none. */
  todo: { nutrition: DailyNutrition[]; goal: NutritionTargets | null; inProgress: boolean };
  progress: ProgressState;
  accomplishments: AccomplishmentsFeed;
  /**
   * The tiles in the order that the client has chosen. An empty list means that the client has removed all tiles. `null` stands
   * for the default tiles: the client hasn't chosen any, or the configuration could not be loaded.
   */
  configuration: { tiles: DashTile[] | null; inProgress: boolean };
};

declare module '@/core/store/state' {
  interface RootState {
    clientDashboard: ClientDashboardState;
  }
}
