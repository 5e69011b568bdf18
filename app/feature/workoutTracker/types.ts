/** What can be done with a workout that isn't planned for a day yet. */
export const MODES = { NORMAL: 'NORMAL', DISPLAY_ONLY: 'DISPLAY_ONLY', START_ONLY: 'START_ONLY' } as const;

/** From the add menu, the workout is planned for the days that were chosen there. */
export const FROM = { FROM_PLUS_MENU: 'FROM_PLUS_MENU', FROM_PLAN: 'FROM_PLAN' } as const;

export type WorkoutDefToOpen = {
  id: number;
  mode: (typeof MODES)[keyof typeof MODES];
  planId: number | null;
  userProgramID: number | null;
  messageID: number | null;
  qlUsageInfo: { from: string } | null;
  from: (typeof FROM)[keyof typeof FROM];
};

declare module '@/common/navigation/types' {
  interface ScreenParams {
    /** One screen a workout: its key is the workout's id followed by "_workoutTracker". */
    WorkoutTracker: {
      workoutId: number | string;
      clientID?: number;
      messageID?: number | null;
      /** The workout begins at once. */
      autoStartWorkout?: boolean;
      /** It is deleted again when it isn't done. */
      discardSchedule?: boolean;
    };
    /** The player of a video workout. With `viewOnly` it plays a definition, and writes nothing down. */
    WorkoutVideo: { id: number; viewOnly?: boolean; messageID?: number | null };
    WorkoutDef: Omit<WorkoutDefToOpen, 'id' | 'planId'> & {
      workoutId: number;
      dailyOrDef: 'workoutDef';
      dates?: string[];
    };
  }
}
