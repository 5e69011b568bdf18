import type { RouteName } from '@/common/navigation/routeNames';
import type { TransitionType } from '@/common/navigation/types';
import type { ErrorType } from '@/core/requests/errorType';

/** The number of skin folds that are measured with the caliper. */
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

/** The places of the body that are measured with a tape, from the head down. */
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
 * The measures of the body's composition, in the order in which they are shown. `isTyped` marks those with a text field, the
 * others are calculated. `graph` is the name of the measure's graph.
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

/** The measures that users enter, without `caliperMode`, the number of skin folds. */
export type EnteredMeasure =
  | Extract<Composition, { isTyped: true }>['name']
  | Girth
  | 'restingHeartRate'
  | 'bloodPressureSystolic'
  | 'bloodPressureDiastolic'
  | 'caliperBF'
  | CaliperFold;
/** The measures that the server calculates. */
type DerivedMeasure = Exclude<Composition['name'], EnteredMeasure> | 'bodyMassIndex';

/**
 * Measures of one entry. Weights and girths are in the units that the request asked for, the caliper's folds in millimetres.
 */
export type BodyMeasures = Partial<Record<EnteredMeasure | DerivedMeasure, number>> & { caliperMode: CaliperSite };
/** The measures as texts of a form. A missing measure is an empty text. */
export type MeasureTexts = Record<EnteredMeasure, string> & { caliperMode: CaliperSite };

/** The entries in the dialog that calculates the body fat from skin folds. */
export type CaliperTexts = Pick<MeasureTexts, CaliperFold | 'caliperMode'>;

/** A client's measures of one day. */
export type BodyStatEntry = {
  id: number;
  date: string;
  /** `tracked` as soon as the entry has a value. */
  status: 'scheduled' | 'tracked';
  /** The app or device that measured the values. Missing if they were entered in this app. */
  from?: string;
  bodyMeasures: BodyMeasures;
  numberOfComments: number;
};

/** The entries that have been opened, of all clients. Filled by the epics. */
export type BodyStatsState = {
  data: Record<string, BodyStatEntry>;
  /** True while an entry is loaded, saved, moved or deleted. */
  inProgress: boolean;
  /** The reason why an entry could not be loaded, by entry id. A successful load removes the reason. */
  error: Record<string, ErrorType | undefined>;
};

type BodyStatsParams = {
  id: string;
  date: string;
  /** The entry was opened from a graph, so it doesn't offer graphs itself. */
  isNavigatedFromGraph?: boolean;
  /** True if the user returns to the previous screen after saving, such as to the graph from which the entry was created. */
  isCreatedFromGraph?: boolean;
};

export type OpenBodyStats = BodyStatsParams & {
  transitionType?: TransitionType;
  /** The client whose entry it is. By default the selected user. */
  userID?: number;
  route?: RouteName & ('BodyStats' | 'BodyStatsInfo');
};

export type BodyStatsToSave = Pick<BodyStatsParams, 'date' | 'isCreatedFromGraph'> & {
  id: number;
  /** Only the changed measures. */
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
