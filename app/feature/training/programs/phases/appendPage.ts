import type { PlanWorkout } from '@/feature/training/programs/phases/types';

/**
 * The loaded workouts with one more page. A workout that was added meanwhile has moved the others on, and the last ones come
 * once more. A page that brings nothing ends the list: an odd workout can't be shown, and waiting for it would never end.
 */
export const appendPage = (loaded: PlanWorkout[] = [], page: readonly PlanWorkout[], total: number) => {
  const added = page.filter(({ id }) => !loaded.some((workout) => workout.id === id));
  const all = [...loaded, ...added];
  return { all, total: added.length ? total : all.length };
};
