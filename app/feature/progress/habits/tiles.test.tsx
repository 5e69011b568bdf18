import { screen } from '@testing-library/react-native';
import { StreakHeader } from '@/feature/progress/habits/components/StreakHeader';
import { StreakInfo } from '@/feature/progress/habits/components/StreakInfo';
import { renderIn } from '@/ui/kit/testing/renderIn';

test.each([
  [{}, 'Start a new streak by completing this habit.'],
  [{ currentStreak: 1, longestStreak: 4 }, 'You started a new streak!'],
  [{ currentStreak: 3, longestStreak: 5 }, '3 more days to go to break your longest streak!'],
  [{ currentStreak: 5, longestStreak: 5 }, '1 more day to go to break your longest streak!'],
  [{ currentStreak: 6, longestStreak: 6, streakBroken: true }, 'You are on your longest streak. Keep going!'],
])('a habit with %j shows the text "%s"', (streaks, text) => {
  renderIn(<StreakHeader {...streaks} />);
  screen.getByText(text);
});

test('a past habit shows its completion, and a current one its streaks if there are any', () => {
  renderIn(<StreakInfo />);
  expect(screen.queryByText(/./)).toBeNull();
  screen.rerender(<StreakInfo completion={0.876} isPast />);
  screen.getByText('87 %');
  screen.rerender(<StreakInfo completion={29 / 50} isPast />);
  screen.getByText('58 %');
  screen.rerender(<StreakInfo longestStreak={1} />);
  screen.getByText('- days');
  screen.getByText('1 day');
});
