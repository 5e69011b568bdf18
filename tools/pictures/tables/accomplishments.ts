/*
 * Assigns a badge picture to each achievement key, built by three helpers while the module loads.
 * The first argument names a group and the second an icon; one milestone leaves the icon out.
 */
import { medal, milestone, record } from '../badge';
import type { PictureTable } from '../types';

/**
 * `satisfies` checks the table against `PictureTable` but keeps the literal keys in its type.
 */
export default {
  accomplishments: {
    achievements_workout_weight: record('workouts', 'barbell-fill'),
    achievements_workout_max_reps: record('workouts', 'repeat-bold'),
    achievements_workout_time: record('workouts', 'timer-fill'),
    achievements_cardio_fastest_speed: record('activities', 'gauge-fill'),
    achievements_cardio_longest_distance: record('activities', 'road-horizon-fill'),
    achievements_goal_custom: medal('goals', 'target-bold'),
    achievements_goal_weight: medal('goals', 'bathroom-scale-fill'),
    achievements_multi_personal_best: medal('workouts', 'trophy-fill'),
    achievements_workout_milestone: milestone('workouts', 'barbell-fill'),
    /** The app draws the activity over this. */
    achievements_cardio_non_performance: milestone('activities'),
    achievements_habit_streaks_milestone: milestone('goals', 'fire-fill'),
  },
} satisfies PictureTable;
