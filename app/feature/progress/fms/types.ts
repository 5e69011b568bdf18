import type { TransitionType } from '@/common/navigation/types';
import type { ErrorType } from '@/core/requests/errorType';

/** The type of a movement screening. Each type has its own tests. */
export type FmsType = 'full' | 'modified';

export type FmsTest =
  | 'deepSquat'
  | 'hurdleStep'
  | 'inlineLunge'
  | 'shoulderMobility'
  | 'shoulderMobilityClearing'
  | 'activeStraightLegRaise'
  | 'activeStraightLegRaiseClearing'
  | 'trunkStabilityPushUp'
  | 'extensionClearing'
  | 'rotaryStability'
  | 'flexionClearing'
  | 'forwardReach'
  | 'ankleMobilityClearing'
  | 'anklePainClearing';

export type FmsExerciseDef = {
  name: FmsTest;
  displayName: string;
  /** `single` is one score, `double` one for each side of the body. */
  format: 'single' | 'double';
  /** `int` is a score from 0 to 3, `pass` is positive or negative, and `length` is measured. */
  input: 'int' | 'pass' | 'length';
  /** A test for pain. If it is positive, the final score of the main test is 0. */
  clearingExercise?: FmsExerciseDef;
};

/** A test with a single score stores it in `leftScore`. */
export type FmsSide = 'leftScore' | 'rightScore';

/** From 0 to 3 for an `int` test, 1 (positive) or 0 (negative) for a `pass` test, the typed text for a `length` test. */
export type FmsScore = number | string;

export type FmsExerciseResult = Partial<Record<FmsSide, FmsScore>> & {
  type: FmsTest;
  /** The final score, which the server calculates. */
  score?: number;
  notes?: string;
};

/** A movement screening: a set of tests that shows how well a client moves. */
export type FmsRecord = {
  id: number;
  userID: number;
  date: string;
  type: FmsType;
  /** `tracked` as soon as scores have been saved. */
  status: 'scheduled' | 'tracked';
  /** The sum of the final scores, which the server calculates. */
  score?: number;
  /** Contains only the tests that have a result. */
  exercises: FmsExerciseResult[];
};

/** The movement screenings that have been loaded, of all clients. Filled by the epics. */
export type FmsState = {
  byId: Record<string, FmsRecord>;
  /** Which movement screenings are being changed, moved or deleted, by id. */
  inProgress: Record<string, boolean>;
  /** Which movement screenings are loading, by id. */
  isLoading: Record<string, boolean>;
  /** The reason why a movement screening could not be loaded, by id. A successful load removes the reason. */
  error: Record<string, ErrorType>;
};

type FmsParams = {
  id: string;
  date: string;
  /** The movement screening was opened from a graph, so it doesn't offer graphs itself. */
  isNavigatedFromGraph?: boolean;
};

export type OpenFMS = FmsParams & {
  transitionType?: TransitionType;
  /** Opens the form instead of the results. */
  openAsEditMode?: boolean;
};

/** Callbacks with which the form's rows change the results. */
export type FmsEditing = {
  change: (test: FmsTest, values: Partial<FmsExerciseResult>) => void;
  pickScore: (test: FmsExerciseDef, side: FmsSide) => void;
  comment: (test: FmsTest) => void;
};

declare module '@/common/navigation/types' {
  interface ScreenParams {
    FMS: FmsParams;
    FMSEdit: FmsParams;
  }
}

declare module '@/core/store/state' {
  interface RootState {
    fms: FmsState;
  }
}
