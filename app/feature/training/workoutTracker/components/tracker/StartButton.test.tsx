import { NavigationContainer } from '@react-navigation/native';
import { screen } from '@testing-library/react-native';
import type { DailyWorkout } from '@/common/workouts/types';
import { talkingHeadReducer } from '@/feature/community/chatHead/reducer';
import { StartButton } from '@/feature/training/workoutTracker/components/tracker/StartButton';
import { renderIn } from '@/ui/kit/testing/renderIn';

const video = { type: 'workoutVideo', media: { status: 'ready' } } as const;
const exercises = [{ def: { id: 7, name: 'Squat', recordType: 'strength', intervalTime: 100 } }] as const;

test.each<[string, Partial<DailyWorkout>, isTrainer: boolean, string | undefined]>([
  ['a scheduled workout', { type: 'workoutRegular' }, false, 'START NOW'],
  ['a completed workout', { type: 'workoutRegular', status: 'tracked' }, false, undefined],
  [
    'an interval workout that was ended early',
    { type: 'workoutInterval', status: 'tracked', intervalProgress: 40, exercises: [...exercises] },
    false,
    'RESUME',
  ],
  ['a video workout', video, false, 'START NOW'],
  ["a client's video workout, for the trainer", { ...video, status: 'tracked' }, true, 'PREVIEW'],
  ['a video that the server is still processing', { ...video, media: { status: 'processing' } }, false, undefined],
])('the start button of %s', (_what, workout, isTrainer, text) => {
  const nothing = () => undefined;
  renderIn(
    <NavigationContainer>
      <StartButton
        isTrainer={isTrainer}
        onPreview={nothing}
        onStart={nothing}
        workout={{ status: 'scheduled', ...workout } as DailyWorkout}
      />
    </NavigationContainer>,
    { look: 'classic', slices: { talkingHeadVisibility: talkingHeadReducer(undefined, { type: '' }) } },
  );
  expect(screen.queryAllByText(/./).map(({ props }) => props.children)).toEqual(text ? [text] : []);
});
