import type { VideoFile } from '@/common/video/types';
import type { Exercise } from '@/common/workouts/types';
import type { ExerciseTagRecord } from '@/feature/training/exerciseLibrary/types';

/** An exercise on the editor's table. */
export type EditedExercise = Omit<Exercise, 'id' | 'tags'> & {
  /** Absent while a new exercise is made. */
  id?: number;
  description: string;
  /** As they are being chosen. */
  tags: ExerciseTagRecord;
  /** As the server has them. Absent as long as nothing is known of the exercise but its id. */
  originalTags?: ExerciseTagRecord;
  /** The video of a new exercise, which is sent once the server knows the exercise. */
  fileInfo?: VideoFile;
};

export type ManageExerciseState = {
  /** The one exercise that is being made or changed. It stays when its screen closes, until the next one is opened. */
  currentExercise: EditedExercise;
  /** A new exercise that is still being made, while another one is open over it. */
  halfMade?: EditedExercise;
  /** What is being loaded, saved or deleted. */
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
      /** The exercise can be picked here: for the builder, or with `singleChoice` in place of a tracked workout's entry. */
      selectable?: boolean;
      singleChoice?: boolean;
      workoutId?: number;
      exerciseExId?: number | string;
    };
    /** Without an id it serves a new exercise. */
    ExerciseTags: { id?: number };
  }
}
