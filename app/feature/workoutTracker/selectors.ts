import type { RootState } from '@/core/store/state';

type WorkoutSlice = { workout?: { edit: Record<string, { structural?: unknown } | undefined> } };

/** `edit` is there while the user works on the workout. */
export const selectWorkout = ({ workout }: RootState & WorkoutSlice, id: number | string) => ({
  edit: workout?.edit[id]?.structural,
});
