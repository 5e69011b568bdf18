import type { CaliperFold, CompositionGraph, Girth } from '@/feature/progress/bodyStats/types';
import type { FmsTest, FmsType } from '@/feature/progress/fms/types';

export type BodyStatsGraphType = CompositionGraph | 'bmi' | 'bloodPressureSystolic' | Girth | CaliperFold;

/** The total of a movement screen, a test's final score, or its score on one side of the body. */
export type FmsGraphType = 'totalscore' | FmsTest | `${FmsTest}Left` | `${FmsTest}Right`;

/** What a graph shows. Those of movement screens have the kind of screen as their tab. */
export type Graph = { type: BodyStatsGraphType; tab?: undefined } | { type: FmsGraphType; tab: FmsType };

/** How far back a graph reaches, in months. */
export type GraphDuration = 3 | 6 | 12 | 24 | 36;
export const FIRST_DURATION: GraphDuration = 3;

/** One value of a graph: that of an entry, which can be opened. */
export type GraphEntry = {
  id: number | string;
  date: string;
  value: number;
  /** The lower one of a blood pressure, if it was measured. */
  diastolic?: number;
};

export type GraphRequest = { graph: Graph; duration: GraphDuration };

export type GraphsState = {
  /**
   * What has been loaded of each graph, by `graphKey`, the oldest first. Graphs are drawn from it, so that they can be
   * looked at without a connection.
   */
  data: Record<string, GraphEntry[]>;
  /** The first day that each of them has been loaded from. Without a connection a longer graph isn't complete. */
  since: Record<string, string>;
  inProgress: boolean;
};

declare module '@/common/navigation/types' {
  interface ScreenParams {
    /** It begins with `FIRST_DURATION`. */
    Graphs: { graph: Graph; duration?: GraphDuration; clientID: number };
  }
}

declare module '@/core/store/state' {
  interface RootState {
    graphs: GraphsState;
  }
}
