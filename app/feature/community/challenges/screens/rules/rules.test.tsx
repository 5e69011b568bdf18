import { screen } from '@testing-library/react-native';
import { getPercentage } from '@/feature/community/challenges/screens/rules/ProgressBar';
import { Rules } from '@/feature/community/challenges/screens/rules/Rules';
import { renderIn } from '@/ui/kit/testing/renderIn';

test('progress is shown in whole percents, rounded down', () => {
  expect([0, 0.29, 0.456, 0.57, 0.999, 1].map(getPercentage)).toEqual([0, 29, 45, 57, 99, 100]);
});

test('the rules list only activities that earn points, and a daily limit only if there is one', () => {
  const rules = {
    completionThreshold: 100,
    dailyCapItemCount: 0,
    workoutCompleted: 10,
    goalHit: 0,
    habitCompleted: null,
  };
  const { rerender } = renderIn(<Rules rules={rules} />);
  expect(screen.getAllByText(/pts|per day/).length).toBe(1);
  expect(screen.getByText('Complete a workout')).toBeTruthy();
  expect(screen.queryByText('Daily limit')).toBeNull();
  rerender(<Rules rules={{ ...rules, dailyCapItemCount: 3 }} />);
  expect(screen.getByText('Daily limit')).toBeTruthy();
  expect(screen.getByText(/x per day/)).toBeTruthy();
});
