import { screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import { PlanWorkoutTile } from '@/feature/training/programs/components/PlanWorkoutTile';
import { renderIn } from '@/ui/kit/testing/renderIn';
import { FontScalingProvider } from '@/ui/text/FontScalingProvider';

test('a tile grows if its texts follow a large font size of the device', () => {
  // The simulated device has a font size of 200 %.
  const tile = (
    <PlanWorkoutTile
      isTrainer={false}
      onPress={jest.fn()}
      workoutPlan={{ id: 1, name: 'Arms', type: 'workoutRegular', exerciseCount: '3 exercises', duration: '10 min' }}
    />
  );
  const getHeight = () => StyleSheet.flatten(screen.getByRole('button').props.style).height;
  renderIn(tile);
  expect(getHeight()).toBe(130);
  renderIn(<FontScalingProvider>{tile}</FontScalingProvider>);
  expect(getHeight()).toBe('auto');
});
