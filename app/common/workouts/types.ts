import type { UnitsRecord } from '@/common/units/types';
import type { VideoMedia } from '@/common/video/types';

/*
 * A workout is a list of exercises. As a definition it waits in a library or a training plan; as a daily workout it stands
 * on one day of a client's calendar, where it is planned, done and kept with its results. Both are read with the same
 * functions, which change none of these records and return new ones.
 */

/** How a workout is done. */
export const WorkoutType = {
  /** Each exercise for its own number of sets, with a rest after each. */
  WorkoutRegular: 'workoutRegular',
  /** By the clock: every exercise and every rest lasts for its `intervalTime`. */
  WorkoutInterval: 'workoutInterval',
  /** The whole list from top to bottom, `rounds` times over. */
  WorkoutCircuit: 'workoutCircuit',
  /** Along with a video. The app plays such workouts, and never builds them. */
  WorkoutVideo: 'workoutVideo',
} as const;
export type WorkoutType = (typeof WorkoutType)[keyof typeof WorkoutType];

/** How several exercises belong together: in sets one after the other, or in rounds. "none" for one on its own. */
export type SupersetType = 'none' | 'superset' | 'circuit';

/** What is written down of an exercise, set by set. */
export const RECORD_TYPES = {
  /** Nothing. */
  GENERAL: 'general',
  ENDURANCE: 'endurance',
  STRENGTH: 'strength',
  TIMED_FASTER_BETTER: 'timedFasterBetter',
  TIMED_LONGER_BETTER: 'timedLongerBetter',
  TIMED_STRENGTH: 'timedStrength',
  CARDIO: 'cardio',
  /** Of the rest exercise alone. */
  REST: 'rest',
} as const;
export type RecordType = (typeof RECORD_TYPES)[keyof typeof RECORD_TYPES];

/** By what exercises are found in their library. A tag belongs to one of the first five. */
export const FILTERS = {
  MAIN_MUSCLE: 'mainMuscle',
  EQUIPMENT: 'equipment',
  MOVEMENT: 'movement',
  LEVEL: 'level',
  MECHANICS: 'mechanics',
  SOURCE: 'source',
  DURATION: 'duration',
  SORT: 'sort',
} as const;
export type Filter = (typeof FILTERS)[keyof typeof FILTERS];

/** An exercise as the library keeps it. */
export type Exercise = {
  id: number;
  name: string;
  description?: string;
  recordType: RecordType;
  /** A trainer of the business has made it. All others are built in, and the same for everyone. */
  isCustom?: boolean;
  tags?: { name: string; type: Filter }[];
  media?: ExerciseMedia;
  /** "youtube", "none", or where the video is stored. */
  videoType?: string;
  videoUrl?: string;
  videoMobileUrl?: string;
  videoStatus?: string;
  version?: string;
};

type ExerciseMedia = VideoMedia & {
  /** The exercise's name, spoken by a woman and by a man. */
  audioUrl?: { female?: string; male?: string };
  /** Seconds. */
  duration?: number;
};

/** An exercise with what a workout asks of it. */
export type ExerciseDef = Exercise & {
  /** Sets, or the rounds of its group. A rest has none, and in a circuit workout the workout's `rounds` count instead. */
  sets?: number;
  /** What to aim for, in words. Written together with `targetDetail`. */
  target?: string;
  targetDetail?: TargetDetail;
  /** How long it lasts in an interval workout, and how long a rest lasts in any. Seconds. */
  intervalTime?: number;
  /** The rest after each set, in seconds. `null` where a trainer has chosen none. */
  restTime?: number | null;
  /** Of an exercise that an interval workout holds once for each side. */
  side?: 'left' | 'right';
  /** Exercises with the same number above 0 form a group, wherever they stand in the list. */
  superSetID?: number;
  supersetType?: SupersetType;
  /** Finds the exercise as long as it has no `dailyExerciseID`. */
  listTrackingId?: string;
};

/** What a target is. */
export const TargetTypes = {
  NONE_TYPE: 0,
  DISTANCE_TYPE: 1,
  TIME_TYPE: 2,
  DISTANCE_HEART_TYPE: 3,
  TIME_HEART_TYPE: 4,
  TEXT_TYPE: 10,
  /** Ticks an activity off in place of a target. It can be chosen, and is never stored. */
  COMPLETE_WITH_NO_TARGET: -1,
} as const;
export type TargetType = (typeof TargetTypes)[keyof typeof TargetTypes];

export type TargetDetail = {
  /** `null` for what was done without a target. */
  type?: TargetType | null;
  /** In `distanceUnit`, also for those who row and swim. */
  distance?: number;
  distanceUnit?: UnitsRecord['unitDistance'];
  /** Seconds. */
  time?: number;
  /** The target in the user's own words. */
  text?: string;
  /** The heart-rate zone to stay in, 1 to 5. */
  zone?: number;
};

/** What can be written down of one set. Which of it is asked for follows from the exercise's record type. */
export type StatName = 'reps' | 'weight' | 'time' | 'distance' | 'speed' | 'level' | 'calories';

/** One set, or one round. `Value` is wider while the values are being typed. */
export type WorkoutSetStat<Value = number> = {
  id?: number;
  /** 1 for the first. */
  setID: number;
} & { [Name in StatName]?: Value };

/** What somebody did in an exercise on one day, in the units that were asked for. */
export type PastStatsDay = {
  dailyWorkoutID: number;
  /** "YYYY-MM-DD" */
  date: string;
  workoutName: string;
  stats?: WorkoutSetStat[];
};

type Best =
  | 'oneRepMax'
  | 'threeRepMax'
  | 'fiveRepMax'
  | 'tenRepMax'
  | 'estOneRepMax'
  | 'maxWeight'
  | 'maxLoad'
  | 'maxReps'
  | 'maxSpeed'
  | 'maxDistance'
  | 'maxTime'
  | 'maxLoadWeight'
  | 'maxLoadTime';
/** The best of all days, each with how much it beats the one before. Of the times of `minTime`, less is better. */
export type ExerciseBestStats = { [Name in Best | `${Best}Increase` | 'minTime' | 'minTimeDecrease']?: number };

/** An exercise in which a save has beaten earlier bests, as the server tells it. */
export type BrokenRecord = {
  dailyExerciseID: number;
  exerciseID: number;
  /** The exercise's. */
  name: string;
  recordType: RecordType;
  bestStats: ExerciseBestStats;
};

/** An entry of a workout's list. */
export type WorkoutExercise<Value = number> = {
  def: ExerciseDef;
  /** The entry's id within a daily workout; 0 or absent until it is saved. */
  dailyExerciseID?: number;
  /** One a set, or one a round in a group. Definitions have no values in them. */
  stats?: WorkoutSetStat<Value>[];
};

/** Exercises that are done together, as many times as it has `sets`. */
export type SupersetGroup<Value = number> = {
  superSetID: number;
  supersetType: SupersetType;
  sets: number;
  exercises: WorkoutExercise<Value>[];
};

export type Workout<Value = number> = {
  name: string;
  type: WorkoutType;
  instructions?: string;
  /** Of a circuit workout. */
  rounds?: number;
  /** Seconds, estimated by the server. An interval workout's length follows from its exercises, a video's from the video. */
  duration?: number;
  media?: ExerciseMedia;
  exercises?: WorkoutExercise<Value>[];
  createdBy?: { id: number; firstName?: string; lastName?: string };
};

/** A workout of a library or a training plan. */
export type WorkoutDef = Workout & {
  id: number;
  /** Whose library or plan holds it. */
  userID: number;
};

/** An exercise or a rest as the workout builder lists it. */
export type BuilderExercise = Pick<WorkoutExercise, 'dailyExerciseID' | 'stats'> & {
  /** Names the row for as long as it lives, also when it joins a group or leaves one. */
  listTrackingId: string;
  type: 'exercise' | 'rest';
  exercise: ExerciseDef;
};

/**
 * A row of the workout builder. A group is one row with its members in it, and holds no other group; each member's
 * exercise has the group's `sets`. Group numbers are given when the rows become a workout again.
 */
export type BuilderItem =
  | BuilderExercise
  | {
      listTrackingId: string;
      type: 'superset';
      supersetType: Exclude<SupersetType, 'none'>;
      sets: number;
      exercises: BuilderExercise[];
    };

/** What has become of a daily workout. One that the client was checked in for is done too. */
export const workoutStatus = { scheduled: 'scheduled', tracked: 'tracked', checkedIn: 'checkedIn' } as const;
export type WorkoutStatus = (typeof workoutStatus)[keyof typeof workoutStatus];

/** A workout on one day of a client's calendar. */
export type DailyWorkout<Value = number> = Workout<Value> & {
  /** With 0 the server makes a new one. */
  id: number;
  /** The definition that it was made from. 0 and below: none, it was built for the day. */
  workoutID: number;
  /** The client. */
  userID: number;
  /** "YYYY-MM-DD" */
  date: string;
  status: WorkoutStatus;
  /** When it was done, in the server's UTC form, and the seconds worked in between. */
  startTime?: string;
  endTime?: string;
  workDuration?: number;
  /** How many seconds of an interval workout are done. */
  intervalProgress?: number;
  /** It was ticked off, not done step by step. */
  markAsComplete?: boolean;
  /** What the watch has measured. */
  trackingStats?: {
    stats?: { avgHeartRate?: number; maxHeartRate?: number; activeCalories?: number; calories?: number };
  };
  /** It belongs to the client's training program. */
  fromProgram?: boolean;
  /** The group message that it was opened from. */
  messageID?: number;
  numberOfComments?: number;
  /** The instructions were changed for this day alone. */
  hasOverride?: boolean;
  style?: string;
  tags?: string[];
};

/** Is a daily workout looked at, or are its results being written down? */
export const trackerMode = { TRACKER_MODE_EDIT: 'edit', TRACKER_MODE_PREVIEW: 'preview' } as const;
export type TrackerMode = (typeof trackerMode)[keyof typeof trackerMode];

/** How far a daily workout has come. What may be done with it depends on that. */
export const WORKOUT_MODE = { SCHEDULED: 'SCHEDULED', TRACKING: 'TRACKING', COMPLETE: 'COMPLETE' } as const;
export type WorkoutMode = (typeof WORKOUT_MODE)[keyof typeof WORKOUT_MODE];
