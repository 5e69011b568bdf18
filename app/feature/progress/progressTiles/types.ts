import type { DailyNutrition, NutritionTargets } from '@/common/nutrition/types';
import type { DashTile } from '@/common/user/requests/types';
import type { AccomplishmentRecord } from '@/feature/progress/accomplishments/types';

/** What a tile can measure. The values are the server's names. */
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

/** A point of a tile's line, `x` days after its first one. */
export type TilePoint = { x: number; y: number };

/** What a tile shows of the last three months. */
export type TileData = {
  /** The oldest first. Without points there is nothing to show, whatever the value. */
  graphData: TilePoint[];
  /** The latest one. A sleep is in seconds. */
  value: number;
  unit: string;
  /** When that was. Absent or empty when there is none. */
  lastRecordedDate?: string;
  /** What the value belongs to: the kind of body stat, of health data or of movement screen. */
  type?: string;
  /** The lower value of a blood pressure, and its line. */
  additionalValue?: number;
  graphDataAdditional?: TilePoint[];
  /** The last day that meals were written down for. */
  date?: string | null;
};

/** The newest progress photos. */
export type PhotosTileData = { getIds: number[]; lastRecordedDate?: string };

type Loading = { inProgress?: boolean };

/**
 * What the tiles show, by the measure's name in the store. It is of the user in view. A tile that was never loaded has no
 * entry, and one that is being loaded anew keeps what it has.
 */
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

/** What the user in view has accomplished, the newest first. All but `data` follows from it. */
export type AccomplishmentsFeed = {
  /** Every record that came, also of kinds that this version doesn't know: the next page begins behind them. */
  data: AccomplishmentRecord[];
  /** The known ones, and their order on the screen. */
  byId: Record<number, AccomplishmentRecord>;
  allIds: number[];
  /** The first of each day. */
  itemsWithDateSection: Record<number, true>;
  formattedDateById?: Record<number, string>;
  /** The first page is being loaded. */
  inProgress: boolean;
  /** A further page is. */
  bottomInProgress: boolean;
};

/**
 * What a client's home shows of the user in view: it empties when a trainer turns to another client, and answers for the one
 * before are dropped. Filled by this feature's epics, which the home's screens and whoever changes the data ask.
 */
export type ClientDashboardState = {
  /** What was eaten on the days that the home can show, and what should be. Without a goal it is null. */
  todo: { nutrition: DailyNutrition[]; goal: NutritionTargets | null; inProgress: boolean };
  progress: ProgressState;
  accomplishments: AccomplishmentsFeed;
  /**
   * The tiles in the order that the client has chosen. An empty list means none, and null the default: the client hasn't
   * chosen yet, or the server could never be asked.
   */
  configuration: { tiles: DashTile[] | null; inProgress: boolean };
};

declare module '@/core/store/state' {
  interface RootState {
    clientDashboard: ClientDashboardState;
  }
}
