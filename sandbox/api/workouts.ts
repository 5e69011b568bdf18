import { planWorkoutPaths } from '@/feature/planWorkouts/paths';
import type { PlanWorkout } from '@/feature/planWorkouts/types';
import { workoutLibraryPaths } from '@/feature/workoutLibrary/paths';
import type { LibraryView } from '@/feature/workoutLibrary/types';
import type { Api, Call } from '../api';

const minutes = 60;
const workout = (id: number, name: string, type: PlanWorkout['type'], length: number): PlanWorkout => ({
  id,
  name,
  type,
  duration: length * minutes,
});

const ofPhases = [
  workout(501, 'Back and biceps', 'workoutRegular', 45),
  workout(502, 'Core circuit', 'workoutCircuit', 20),
  workout(503, 'Hill intervals', 'workoutInterval', 30),
  workout(504, 'Legs and glutes', 'workoutRegular', 50),
  workout(505, 'Push day', 'workoutRegular', 45),
];

const parts = ['Arms', 'Back', 'Chest', 'Core', 'Full body', 'Glutes', 'Hips', 'Legs', 'Shoulders', 'Upper body'];
/** More of them than come in one page. */
const sessions = parts.flatMap((part, row) =>
  [10, 20, 30].map((length, column) =>
    workout(700 + 3 * row + column, `${part}, ${length} min`, 'workoutRegular', length),
  ),
);
const ON_DEMAND_PHASE = 620;

const libraries: Record<LibraryView, PlanWorkout[]> = {
  shared: [
    workout(601, 'Bodyweight basics', 'workoutCircuit', 25),
    workout(602, 'Full body strength for beginners', 'workoutRegular', 40),
    workout(603, 'Hotel room workout', 'workoutCircuit', 15),
    workout(604, 'Kettlebell ladder', 'workoutRegular', 30),
    workout(605, 'Tabata finisher', 'workoutInterval', 8),
    ...sessions,
  ],
  mine: [workout(611, 'Sunday stretch', 'workoutRegular', 20), workout(612, 'Stair sprints', 'workoutInterval', 15)],
};

type Page = { start: number; count: number };
const pageOf = (workouts: PlanWorkout[], { start, count }: Page) => ({
  workouts: workouts.slice(start, start + count),
  total: workouts.length,
});

export const workoutsApi: Api = {
  [planWorkoutPaths.getWorkoutDefList]: ({ body }: Call<Page & { planId: number }>) =>
    pageOf(body.planId === ON_DEMAND_PHASE ? sessions : ofPhases, body),
  [workoutLibraryPaths.getList]: ({ body }: Call<Page & { view: LibraryView }>) => pageOf(libraries[body.view], body),
};
