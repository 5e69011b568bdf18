import type { RouteName } from '@/common/navigation/routeNames';
import type { TransitionType } from '@/common/navigation/types';
import type { ErrorType } from '@/core/requests/errorType';

/** How many folds of skin the caliper measured. */
export const CaliperSite = { Three: '3', Seven: '7' } as const;
export type CaliperSite = (typeof CaliperSite)[keyof typeof CaliperSite];

export type CaliperFold =
  | 'caliperChest'
  | 'caliperTriceps'
  | 'caliperSubscapular'
  | 'caliperAxilla'
  | 'caliperAbdomen'
  | 'caliperThigh'
  | 'caliperSuprailiac';

/** What a tape measures around the body, from the head down. */
export const GIRTHS = [
  'neck',
  'shoulders',
  'chest',
  'leftBicep',
  'rightBicep',
  'leftForearm',
  'rightForearm',
  'waist',
  'hips',
  'leftThigh',
  'rightThigh',
  'leftCalf',
  'rightCalf',
] as const;
export type Girth = (typeof GIRTHS)[number];

/**
 * What the body is made of, in the order in which it is shown. Some of it is typed into a field, the rest is worked out. The
 * graphs have names of their own.
 */
export const COMPOSITION = [
  { name: 'bodyWeight', graph: 'bodyweight', unit: 'unitWeight', isTyped: true },
  { name: 'bodyFatPercent', graph: 'bodyfatpercent', unit: '%', isTyped: true },
  { name: 'caliperBF', graph: 'caliperbf', unit: '%', isTyped: false },
  { name: 'fatMass', graph: 'fatmass', unit: 'unitWeight', isTyped: false },
  { name: 'leanBodyMass', graph: 'leanbodymass', unit: 'unitWeight', isTyped: false },
] as const;
type Composition = (typeof COMPOSITION)[number];
export type CompositionGraph = Composition['graph'];

/** What users enter, besides the caliper's mode. */
export type EnteredMeasure =
  | Extract<Composition, { isTyped: true }>['name']
  | Girth
  | 'restingHeartRate'
  | 'bloodPressureSystolic'
  | 'bloodPressureDiastolic'
  | 'caliperBF'
  | CaliperFold;
/** What the server works out from the rest. */
type DerivedMeasure = Exclude<Composition['name'], EnteredMeasure> | 'bodyMassIndex';

/** Weights, girths and percentages in the units of whoever asked; the caliper's folds in millimetres. */
export type BodyMeasures = Partial<Record<EnteredMeasure | DerivedMeasure, number>> & { caliperMode: CaliperSite };
/** The same as forms hold them. What hasn't been measured is an empty text. */
export type MeasureTexts = Record<EnteredMeasure, string> & { caliperMode: CaliperSite };

/** What is being measured with a caliper. */
export type CaliperTexts = Pick<MeasureTexts, CaliperFold | 'caliperMode'>;

/** A client's measures of one day. */
export type BodyStatEntry = {
  id: number;
  date: string;
  /** Tracked once anything has been entered. */
  status: 'scheduled' | 'tracked';
  /** Where the values come from, unless they were entered in the app. */
  from?: string;
  bodyMeasures: BodyMeasures;
  numberOfComments: number;
};

/** The entries that have been opened, whosever they are. Filled by the epics. */
export type BodyStatsState = {
  data: Record<string, BodyStatEntry>;
  /** An entry is being read, saved, moved or deleted. */
  inProgress: boolean;
  /** Why entries could not be read. A successful read clears it. */
  error: Record<string, ErrorType | undefined>;
};

type BodyStatsParams = {
  id: string;
  date: string;
  /** Opened from a graph, the entry leads to no graph in turn. */
  isNavigatedFromGraph?: boolean;
  /** After saving, the user returns to where the entry was made. */
  isCreatedFromGraph?: boolean;
};

export type OpenBodyStats = BodyStatsParams & {
  transitionType?: TransitionType;
  /** Whose entry it is. Without an id it is that of the user in view. */
  userID?: number;
  route?: RouteName & ('BodyStats' | 'BodyStatsInfo');
};

export type BodyStatsToSave = Pick<BodyStatsParams, 'date' | 'isCreatedFromGraph'> & {
  id: number;
  /** Only what was changed. */
  bodyMeasures: Partial<Record<EnteredMeasure, number | null>> & { caliperMode?: CaliperSite };
};

declare module '@/common/navigation/types' {
  interface ScreenParams {
    BodyStats: BodyStatsParams;
    BodyStatsInfo: BodyStatsParams;
  }
}

declare module '@/core/store/state' {
  interface RootState {
    bodyStats: BodyStatsState;
  }
}
