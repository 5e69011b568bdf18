import type { CaliperFold, CompositionGraph, Girth } from '@/feature/progress/bodyStats/types';
import type { FmsTest, FmsType } from '@/feature/progress/fms/types';

export type BodyStatsGraphType = CompositionGraph | 'bmi' | 'bloodPressureSystolic' | Girth | CaliperFold;

/** The total score of a movement screening, a test's final score, or its score on one side of the body. */
export type FmsGraphType = 'totalscore' | FmsTest | `${FmsTest}Left` | `${FmsTest}Right`;

/** The measure that a graph shows. For movement screenings `tab` is their type. */
export type Graph = { type: BodyStatsGraphType; tab?: undefined } | { type: FmsGraphType; tab: FmsType };

/** How far back a graph goes, in months. */
export type GraphDuration = 3 | 6 | 12 | 24 | 36;
export const FIRST_DURATION: GraphDuration = 3;

/** A value in a graph. `id` belongs to the entry that contains the value. The user can open this entry. */
export type GraphEntry = {
  id: number | string;
  date: string;
  value: number;
  /** The lower value of a blood pressure, if it was measured. */
  diastolic?: number;
};

export type GraphRequest = { graph: Graph; duration: GraphDuration };

export type GraphsState = {
  /**
   * The loaded entries of each graph by `graphKey`, the oldest first. Graphs are drawn from them, so that they can be shown
   * without a connection.
   */
  data: Record<string, GraphEntry[]>;
  /** The first loaded day of each graph. Without a connection, a graph that begins earlier isn't complete. */
  since: Record<string, string>;
  inProgress: boolean;
};

declare module '@/common/navigation/types' {
  interface ScreenParams {
    /** `duration` is `FIRST_DURATION` by default. */
    Graphs: { graph: Graph; duration?: GraphDuration; clientID: number };
  }
}

declare module '@/core/store/state' {
  interface RootState {
    graphs: GraphsState;
  }
}
