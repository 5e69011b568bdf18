import type { VideoFile } from '@/common/video/types';
import type { Exercise } from '@/common/workouts/types';
import type { ExerciseTagRecord } from '@/feature/training/exerciseLibrary/types';

/** The exercise in the editor. */
export type EditedExercise = Omit<Exercise, 'id' | 'tags'> & {
  /** Missing for a new exercise. */
  id?: number;
  description: string;
  /** The currently selected tags. */
  tags: ExerciseTagRecord;
  /** The tags on the server. Missing until the exercise is loaded. */
  originalTags?: ExerciseTagRecord;
  /** The video of a new exercise. It is uploaded after the exercise was saved. */
  fileInfo?: VideoFile;
};

export type ManageExerciseState = {
  /** The exercise that is being created or edited. It stays after its screen closes, until the next exercise opens. */
  currentExercise: EditedExercise;
  /** An unfinished new exercise, while another exercise is open in front of it. */
  halfMade?: EditedExercise;
  /** Which exercises are being loaded, saved or deleted. */
  inProgress: Record<number, boolean>;
};

declare module '@/core/store/state' {
  interface RootState {
    manageExercise: ManageExerciseState;
  }
}

declare module '@/common/navigation/types' {
  interface ScreenParams {
    AddExercise: undefined;
    ExerciseEdit: {
      id: number;
      /**
       * True to show a button that selects the exercise. This adds it to the workout in the builder or, with
       * `singleChoice`, replaces an exercise of a workout in the tracker.
       */
      selectable?: boolean;
      singleChoice?: boolean;
      workoutId?: number;
      exerciseExId?: number | string;
    };
    /** Without an id, the screen edits the tags of a new exercise. */
    ExerciseTags: { id?: number };
  }
}
