import type { UnitsRecord } from '@/common/units/types';
import type { VideoMedia } from '@/common/video/types';

/*
 * A workout is a list of exercises. A definition is a template in a library or a training plan. A daily workout belongs to one
 * day in a client's calendar, where it is scheduled, done and stored with its results. The same functions work with both. They
 * never change a workout, but return a new one.
 */

/** The ways to do a workout. */
export const WorkoutType = {
  /** A workout in which each exercise has its own number of sets, with a rest after each. */
  WorkoutRegular: 'workoutRegular',
  /** A workout by time: each exercise and each rest lasts for its `intervalTime`. */
  WorkoutInterval: 'workoutInterval',
  /** A workout in which all exercises are done in order, and then repeated for each of the `rounds`. */
  WorkoutCircuit: 'workoutCircuit',
  /** A workout with a video. It can be played in the app but not created there. */
  WorkoutVideo: 'workoutVideo',
} as const;
export type WorkoutType = (typeof WorkoutType)[keyof typeof WorkoutType];

/** How the exercises of a group are repeated: in sets or in rounds. "none" is an exercise outside a group. */
export type SupersetType = 'none' | 'superset' | 'circuit';

/** What users can record for each set of an exercise. */
export const RECORD_TYPES = {
  /** Nothing can be recorded. */
  GENERAL: 'general',
  ENDURANCE: 'endurance',
  STRENGTH: 'strength',
  TIMED_FASTER_BETTER: 'timedFasterBetter',
  TIMED_LONGER_BETTER: 'timedLongerBetter',
  TIMED_STRENGTH: 'timedStrength',
  CARDIO: 'cardio',
  /** Only for rests. */
  REST: 'rest',
} as const;
export type RecordType = (typeof RECORD_TYPES)[keyof typeof RECORD_TYPES];

/** The filters of the exercise library. Tags belong to one of the first five. */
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

/** An exercise in the exercise library. */
export type Exercise = {
  id: number;
  name: string;
  description?: string;
  recordType: RecordType;
  /** The record type that the server has sent, if this version doesn't know it. */
  newerRecordType?: RecordType;
  /**
   * True if a trainer of the business has created the exercise. All others belong to the system and are the same for everyone.
   */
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
  /** Recordings of the exercise's name, spoken by a woman and by a man. */
  audioUrl?: { female?: string; male?: string };
  /** In seconds. */
  duration?: number;
};

/** An exercise in a workout, with its sets and target. */
export type ExerciseDef = Exercise & {
  /** The number of sets or, in a group, of rounds. Rests have none. Circuit workouts use their `rounds` instead. */
  sets?: number;
  /** The target as text. Always stored together with `targetDetail`. */
  target?: string;
  targetDetail?: TargetDetail;
  /** The duration of an exercise in an interval workout, or of a rest in any workout. In seconds. */
  intervalTime?: number;
  /** The rest after each set, in seconds. `null` if the trainer has selected none. */
  restTime?: number | null;
  /** Set if an interval workout contains the exercise once for each side. */
  side?: 'left' | 'right';
  /** Exercises with the same number above 0 form a group, wherever they are in the list. */
  superSetID?: number;
  supersetType?: SupersetType;
  /** Identifies the exercise until the server has given it a `dailyExerciseID`. */
  listTrackingId?: string;
};

/** The types of target. */
export const TargetTypes = {
  NONE_TYPE: 0,
  DISTANCE_TYPE: 1,
  TIME_TYPE: 2,
  DISTANCE_HEART_TYPE: 3,
  TIME_HEART_TYPE: 4,
  TEXT_TYPE: 10,
  /** An option in the list of targets that marks the activity as completed. Never stored. */
  COMPLETE_WITH_NO_TARGET: -1,
} as const;
export type TargetType = (typeof TargetTypes)[keyof typeof TargetTypes];

export type TargetDetail = {
  /** `null` if the activity was done without a target. */
  type?: TargetType | null;
  /** The distance in the unit that `distanceUnit` names, also for rowing and swimming. */
  distance?: number;
  distanceUnit?: UnitsRecord['unitDistance'];
  /** In seconds. */
  time?: number;
  /** A target that the user has entered as text. */
  text?: string;
  /** The target heart rate zone, from 1 to 5. */
  zone?: number;
};

/** The values that can be recorded for a set. The exercise's record type decides which ones are shown. */
export type StatName = 'reps' | 'weight' | 'time' | 'distance' | 'speed' | 'level' | 'calories';

/** One set or round. While the user is typing, `Value` can also be text. */
export type WorkoutSetStat<Value = number> = {
  id?: number;
  /** Starts at 1. */
  setID: number;
} & { [Name in StatName]?: Value };

/** The recorded sets of an exercise on an earlier day, in the requested units. */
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
/** The personal bests of an exercise, each with its improvement over the previous one. For `minTime`, lower is better. */
export type ExerciseBestStats = { [Name in Best | `${Best}Increase` | 'minTime' | 'minTimeDecrease']?: number };

/** An exercise with new personal bests. The server sends it when a workout has been saved. */
export type BrokenRecord = {
  dailyExerciseID: number;
  exerciseID: number;
  /** The exercise's name. */
  name: string;
  recordType: RecordType;
  bestStats: ExerciseBestStats;
};

/** An exercise in the list of a workout. */
export type WorkoutExercise<Value = number> = {
  def: ExerciseDef;
  /** The exercise's id within a daily workout. 0 or missing until it has been saved. */
  dailyExerciseID?: number;
  /** One entry for each set or round. In workout templates, the entries have no values. */
  stats?: WorkoutSetStat<Value>[];
};

/** Exercises that are done together, `sets` times. */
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
  /** The number of rounds of a circuit workout. Missing in other workouts. */
  rounds?: number;
  /** In seconds, estimated by the server. Not used for interval workouts and videos, whose duration is known. */
  duration?: number;
  media?: ExerciseMedia;
  exercises?: WorkoutExercise<Value>[];
  createdBy?: { id: number; firstName?: string; lastName?: string };
};

/** A workout template in a library or a training plan. */
export type WorkoutDef = Workout & {
  id: number;
  /** The user who owns the library or training plan. */
  userID: number;
};

/** An exercise or a rest in the workout builder. */
export type BuilderExercise = Pick<WorkoutExercise, 'dailyExerciseID' | 'stats'> & {
  /** Identifies the row as long as the builder is open, also when the exercise joins or leaves a group. */
  listTrackingId: string;
  type: 'exercise' | 'rest';
  exercise: ExerciseDef;
};

/**
 * A row of the workout builder. A group is one row that contains its exercises, and can't contain another group. Each of its
 * exercises has the group's `sets`. Groups get their numbers when the rows are converted back to a workout.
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

/** The states of a daily workout. `checkedIn` also means that it is completed. */
export const workoutStatus = { scheduled: 'scheduled', tracked: 'tracked', checkedIn: 'checkedIn' } as const;
export type WorkoutStatus = (typeof workoutStatus)[keyof typeof workoutStatus];

/** A workout on one day in a client's calendar. */
export type DailyWorkout<Value = number> = Workout<Value> & {
  /** The workout's id. 0 for a new workout, which the server must create. */
  id: number;
  /** The id of the template from which the workout was made. 0 or less if the workout was created for this day only. */
  workoutID: number;
  /** The client's user id. */
  userID: number;
  /** "YYYY-MM-DD" */
  date: string;
  status: WorkoutStatus;
  /** When the workout began, in UTC and in the server's format. */
  startTime?: string;
  /** When the workout ended, in UTC and in the server's format. */
  endTime?: string;
  /** The active time in seconds, without pauses. */
  workDuration?: number;
  /** How many seconds of an interval workout are completed. */
  intervalProgress?: number;
  /** True if the user marked the workout as completed instead of recording it. */
  markAsComplete?: boolean;
  /** The measurements of the watch. */
  trackingStats?: {
    stats?: { avgHeartRate?: number; maxHeartRate?: number; activeCalories?: number; calories?: number };
  };
  /** True if the workout belongs to the client's training program. */
  fromProgram?: boolean;
  /** The id of the group message from which the workout was opened. */
  messageID?: number;
  numberOfComments?: number;
  /** True if the instructions were changed for this day only. */
  hasOverride?: boolean;
  style?: string;
  tags?: string[];
};

/** The modes of a daily workout's screen: the user records results, or only views the workout. */
export const trackerMode = { TRACKER_MODE_EDIT: 'edit', TRACKER_MODE_PREVIEW: 'preview' } as const;
export type TrackerMode = (typeof trackerMode)[keyof typeof trackerMode];

/** The state of a daily workout, which decides what the user may do with it. */
export const WORKOUT_MODE = { SCHEDULED: 'SCHEDULED', TRACKING: 'TRACKING', COMPLETE: 'COMPLETE' } as const;
export type WorkoutMode = (typeof WORKOUT_MODE)[keyof typeof WORKOUT_MODE];
