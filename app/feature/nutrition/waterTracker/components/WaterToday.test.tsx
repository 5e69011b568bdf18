import { screen } from '@testing-library/react-native';
import type { RootState } from '@/core/store/state';
import { WaterToday } from '@/feature/nutrition/waterTracker/components/WaterToday';
import { renderIn } from '@/ui/kit/testing/renderIn';

test.each([
  ['shows no amount before a day is loaded', {}, undefined, []],
  ['shows 0 ml for a new day', { 11: { waterDays: {} } }, undefined, ['0 ml']],
  ['shows no amount for another day that isn’t loaded', { 11: { waterDays: {} } }, '2026-05-18', []],
])('the home screen %s', (_, daysByUser, day, amounts) => {
  const waterTracker = { daysByUser, daysDetailsByUser: {}, isLoading: false };
  const slices = { today: '2026-05-20', xolThingsTodo: { day }, waterTracker };
  renderIn(<WaterToday />, { slices: slices as unknown as Partial<RootState> });
  expect(screen.queryAllByText(/ ml$/).map(({ props }) => props.children)).toEqual(amounts);
});
