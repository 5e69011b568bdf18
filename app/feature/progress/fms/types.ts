import type { TransitionType } from '@/common/navigation/types';
import type { ErrorType } from '@/core/requests/errorType';

/** Either kind of movement screen has tests of its own. */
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
  /** One score, or one for each side of the body. */
  format: 'single' | 'double';
  /** Scored from 0 to 3, told as positive or negative, or measured. */
  input: 'int' | 'pass' | 'length';
  /** Looks for pain. A positive one brings the final score of the test above it down to 0. */
  clearingExercise?: FmsExerciseDef;
};

/** A test with one score has it on the left. */
export type FmsSide = 'leftScore' | 'rightScore';

/** Of a scored test 0 to 3, of a clearing test 1 for positive and 0 for negative, of a measured one the length as typed. */
export type FmsScore = number | string;

export type FmsExerciseResult = Partial<Record<FmsSide, FmsScore>> & {
  type: FmsTest;
  /** The final score, which only the server works out. */
  score?: number;
  notes?: string;
};

/** How a client moved on a day. */
export type FmsRecord = {
  id: number;
  userID: number;
  date: string;
  type: FmsType;
  /** Tracked once scores have been saved. */
  status: 'scheduled' | 'tracked';
  /** The total of the final scores, which only the server works out. */
  score?: number;
  /** One for each test that has a result. */
  exercises: FmsExerciseResult[];
};

/** The movement screens that have been read, whosever they are. Filled by the epics. */
export type FmsState = {
  byId: Record<string, FmsRecord>;
  /** A movement screen is being read, saved, moved or deleted. */
  inProgress: boolean;
  /** Why movement screens could not be read. A successful read clears it. */
  error: Record<string, ErrorType>;
};

type FmsParams = {
  id: string;
  date: string;
  /** Opened from a graph, a movement screen leads to no graph in turn. */
  isNavigatedFromGraph?: boolean;
};

export type OpenFMS = FmsParams & {
  transitionType?: TransitionType;
  /** Opens the form in place of the results. */
  openAsEditMode?: boolean;
};

/** How the rows of the form change what they show. */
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
