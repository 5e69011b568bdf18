import { fireEvent, screen } from '@testing-library/react-native';
import { createRest } from '@/common/workouts/exercises';
import type { DailyWorkout, ExerciseDef, WorkoutExercise, WorkoutSetStat } from '@/common/workouts/types';
import { WorkoutPreview } from '@/feature/training/workoutDef/components/WorkoutPreview';
import { renderIn } from '@/ui/kit/testing/renderIn';

const exercise = (def: Partial<ExerciseDef>, stats?: WorkoutSetStat[]): WorkoutExercise => ({
  def: { id: 7, name: 'Squat', recordType: 'strength', sets: 3, target: '8 reps', ...def },
  stats,
});
const rest = (seconds: number) => ({ def: createRest(seconds) });

const isShown = (text: string) => screen.queryAllByText(text).length > 0;
const openDetails = jest.fn();
const draw = (workout: Partial<DailyWorkout>, look: 'classic' | 'redesigned') =>
  renderIn(
    <WorkoutPreview
      isZarvo={false}
      onOpenDetails={openDetails}
      workout={{ name: 'Legs', type: 'workoutRegular', ...workout }}
    />,
    { look },
  );

const grouped = { superSetID: 1, supersetType: 'superset', restTime: 60 } as const;
const rows: [string, Partial<DailyWorkout>, classic: string[], redesigned: string[]][] = [
  [
    'an exercise on its own and its rest',
    { exercises: [exercise({ restTime: 150 })] },
    ['3 sets x 8 reps', '2.5m rest between sets'],
    ['3 sets x 8 reps, 2.5m rest between sets'],
  ],
  [
    'a rest within a superset, which has a row of its own',
    { exercises: [exercise(grouped), exercise({ ...grouped, name: 'Row' })] },
    ['Superset of 3 sets', '8 reps', 'Rest for 60s', 'Repeat new set'],
    ['Superset of 3 sets', '8 reps', 'Rest for 60s', 'Repeat new set'],
  ],
  [
    'the times of an interval workout',
    { type: 'workoutInterval', exercises: [exercise({ intervalTime: 120, side: 'left' }), rest(45)] },
    ['2m', 'Left side, 8 reps', 'Rest', '45s'],
    ['2m x Left side, 8 reps', 'Rest for 45s', '1 Exercise'],
  ],
  [
    'what was done, in place of what to do next',
    {
      type: 'workoutCircuit',
      rounds: 2,
      status: 'tracked',
      exercises: [exercise({}, [{ setID: 2, reps: 8, weight: 60 }])],
    },
    ['Completed', 'Perform as a circuit workout of 2 rounds', 'Round 2', '8 x 60 lbs'],
    ['Perform as a circuit workout of 2 rounds', 'Round 2', '8 x 60 lbs'],
  ],
  [
    'metres of those who row',
    {
      status: 'tracked',
      exercises: [exercise({ id: 135, recordType: 'cardio' }, [{ setID: 1, distance: 2, level: 5 }])],
    },
    ['3219 m, Level 5'],
    ['3219 m, Level 5'],
  ],
];
test.each(rows)('the preview shows %s', (_what, workout, classic, redesigned) => {
  for (const [look, texts] of Object.entries({ classic, redesigned })) {
    draw(workout, look as 'classic');
    expect(texts.filter((text) => !isShown(text))).toEqual([]);
    expect(isShown('Repeat new round')).toBe(false);
    screen.unmount();
  }
});

test('only workouts that were ended early can be started over, and rests have no details', () => {
  const exercises = [exercise({ intervalTime: 60 }), exercise({ intervalTime: 40 })];
  const draws = [40, 100, 0].map((intervalProgress) => {
    draw({ type: 'workoutInterval', status: 'tracked', intervalProgress, exercises }, 'classic');
    const shown = ['Start Over', '40%'].map(isShown);
    screen.unmount();
    return shown;
  });
  expect(draws).toEqual([
    [true, true],
    [false, false],
    [false, false],
  ]);

  draw({ exercises: [exercise({}), rest(30)] }, 'classic');
  fireEvent.press(screen.getByText('Rest for 30s'));
  fireEvent.press(screen.getByText('Squat'));
  expect(openDetails.mock.calls).toEqual([[7]]);
});
