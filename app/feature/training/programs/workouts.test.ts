import { CardioTypes } from '@/common/workouts/cardioActivities';
import { type ExerciseDef, RECORD_TYPES, WorkoutType } from '@/common/workouts/types';
import type { PlanWorkout } from '@/feature/training/programs/phases/types';
import { getFirstAvailableSource } from '@/feature/training/programs/workoutPicture';
import {
  convertPlanWorkoutsForRendering,
  getWorkoutPlanSubtitle,
  getWorkoutPlanViewConfig,
} from '@/feature/training/programs/workoutTexts';

const exercise = (id: number, more: Partial<ExerciseDef> = {}): ExerciseDef => ({
  id,
  name: `Exercise ${id}`,
  recordType: RECORD_TYPES.STRENGTH,
  ...more,
});
const rest = exercise(9, { recordType: RECORD_TYPES.REST });
const media = (name: string) => ({ status: 'ready', default: { thumbnailUrls: { sd: name, hd: name } } }) as any;
const make = (more: Partial<PlanWorkout>): PlanWorkout => ({
  id: 1,
  name: 'Legs',
  type: WorkoutType.WorkoutRegular,
  duration: 1800,
  ...more,
});

test('a workout is described by its number of exercises, and a video by its duration', () => {
  const video = make({ type: WorkoutType.WorkoutVideo, media: { status: 'ready', duration: 1200 } as any });
  const workouts = [make({ exercises: [exercise(1), rest, exercise(2)] }), make({ exercises: [rest] }), video];
  const rendered = convertPlanWorkoutsForRendering(workouts);
  expect(rendered.map(getWorkoutPlanSubtitle)).toEqual([
    '2 exercises · est. 30 min',
    '0 exercises · est. 30 min',
    '20 min',
  ]);
  const links = (isTrainer: boolean) =>
    rendered.map((workout) => getWorkoutPlanViewConfig(workout, isTrainer).showVideoWorkoutLink);
  expect([links(true), links(false)]).toEqual([
    [false, false, true],
    [false, false, false],
  ]);
});

test('a workout is shown with the icon of its activity, its video preview, or its first exercise picture', () => {
  const pictured = [
    exercise(1),
    exercise(2, { media: media('second.png') }),
    exercise(3, { media: media('third.png') }),
  ];
  expect(getFirstAvailableSource(make({ exercises: pictured }))).toMatchObject({ source: { uri: 'second.png' } });
  expect(getFirstAvailableSource(make({ exercises: [exercise(CardioTypes.rowing)] }))).toMatchObject({
    systemCardio: true,
  });
  const clip: any = { status: 'processing', thumbnailUrl: { sd: 'clip.png' } };
  expect(getFirstAvailableSource(make({ type: WorkoutType.WorkoutVideo, media: clip }))).toMatchObject({
    source: null,
    status: 'processing',
  });
  expect(getFirstAvailableSource(make({}))).toMatchObject({ source: null });
});
