/*
 * Supplies the pictures of the summary group: enlarged badges for achievements and round buttons
 * for sharing. The badge helpers choose the design, and large then changes only the display size
 * to 320, because its size comes after the spread and overrides the badge's own.
 */
import { medal, milestone, record, total } from '../badge';
import type { Picture, PictureTable } from '../types';

/** Enlarges a badge. The badges on other screens are small, but here they fill a large part of a blue window. */
const large = (badge: Picture): Picture => ({ ...(badge as object), size: 320 });

/**
 * Takes the glyph without its folder, so 'twitter' becomes 'brands/twitter'. The colour fills the
 * circle, while the glyph itself stays white.
 */
const social = (glyph: string, color: string): Picture => ({
  glyph: `brands/${glyph}`,
  color: '#FFFFFF',
  on: { shape: 'circle', color },
  size: 48,
});

/**
 * The first argument sets the badge's theme: records in workouts are gold, cardio uses activities,
 * and the three leaderboard places are gold, silver and bronze. The non-performance milestone
 * passes no icon, which leaves room for what the app draws.
 */
export default {
  summary: {
    summary_workout_milestone: large(milestone('gold', 'barbell-fill')),
    /** The app draws the activity over this. */
    summary_cardio_non_performance: large(milestone('activities')),
    summary_multi_personal_best: large(total('gold')),
    summary_workout_weight: large(record('gold', 'barbell-fill')),
    summary_workout_max_reps: large(record('gold', 'repeat-bold')),
    summary_workout_time: large(record('gold', 'timer-fill')),
    summary_cardio_fastest_speed: large(record('activities', 'gauge-fill')),
    summary_cardio_longest_distance: large(record('activities', 'road-horizon-fill')),
    summary_goal_weight: large(medal('goals', 'bathroom-scale-fill')),
    summary_goal_custom: large(medal('goals', 'target-bold')),
    summary_habit_streaks_milestone: large(milestone('goals', 'fire-fill')),
    summary_challenge_threshold: large(medal('challenges', 'mountains-fill')),
    summary_challenge_leaderboard_first: large(medal('gold', 'number-one-bold')),
    summary_challenge_leaderboard_second: large(medal('silver', 'number-two-bold')),
    summary_challenge_leaderboard_third: large(medal('bronze', 'number-three-bold')),
    facebook: social('facebook-f', '#1877F2'),
    messenger: social('facebook-messenger', '#0A7CFF'),
    twitter: social('twitter', '#1D9BF0'),
    instagram: social('instagram', '#D62976'),
    share: 'solid/arrow-up-from-bracket',
  },
} satisfies PictureTable;
