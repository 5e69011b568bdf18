import type { IconType } from '@/feature/progress/accomplishments/types';

const weight: number = require('@/assets/made/accomplishments/achievements_workout_weight.png');
const time: number = require('@/assets/made/accomplishments/achievements_workout_time.png');

export const badgeImages: Record<IconType, number> = {
  heaviestRM: weight,
  maxTotalVolume: weight,
  maxReps: require('@/assets/made/accomplishments/achievements_workout_max_reps.png'),
  fastestRun: require('@/assets/made/accomplishments/achievements_cardio_fastest_speed.png'),
  longestRun: require('@/assets/made/accomplishments/achievements_cardio_longest_distance.png'),
  longestTime: time,
  fastestTime: time,
  heaviestWeight: weight,
  heaviest1RM: weight,
  heaviest3RM: weight,
  heaviest5RM: weight,
  heaviest10RM: weight,
  goalHit: require('@/assets/made/accomplishments/achievements_goal_custom.png'),
  goalWeight: require('@/assets/made/accomplishments/achievements_goal_weight.png'),
  firstWorkout: require('@/assets/made/accomplishments/achievements_workout_milestone.png'),
  cardioMilestone: require('@/assets/made/accomplishments/achievements_cardio_non_performance.png'),
  personalBest: require('@/assets/made/accomplishments/achievements_multi_personal_best.png'),
  habitsStreaks: require('@/assets/made/accomplishments/achievements_habit_streaks_milestone.png'),
};
