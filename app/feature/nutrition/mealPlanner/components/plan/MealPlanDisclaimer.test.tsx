import { NavigationContext } from '@react-navigation/native';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Modal } from 'react-native';
import { MealPlanDisclaimer } from '@/feature/nutrition/mealPlanner/components/plan/MealPlanDisclaimer';
import { renderIn } from '@/ui/kit/testing/renderIn';

jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);
jest.mock('@/platform/lottie/Lottie', () => ({ Lottie: () => null }));

test('the terms of the meal plan don’t cover the screen that a notification opens', () => {
  let isFocused = true;
  const listeners: Record<string, () => void> = {};
  const addListener = (event: string, listener: () => void) => {
    listeners[event] = listener;
    return () => undefined;
  };
  renderIn(
    <NavigationContext value={{ isFocused: () => isFocused, addListener } as any}>
      <MealPlanDisclaimer onClose={jest.fn()} show />
    </NavigationContext>,
  );
  fireEvent(screen.UNSAFE_getByType(Modal), 'show');
  screen.getByText('NEXT');
  isFocused = false;
  act(() => listeners.blur());
  expect(screen.queryByText('NEXT')).toBeNull();
});
