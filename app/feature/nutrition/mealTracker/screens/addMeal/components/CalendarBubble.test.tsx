import { act, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { legacy_createStore } from 'redux';
import { stateOf } from '@/common/testing/people';
import { appStateChanged } from '@/core/appState/actions';
import { setMealTrackingDates } from '@/feature/nutrition/mealTracker/actions/mealFoodTracking';
import { mealTrackerReducer } from '@/feature/nutrition/mealTracker/reducer/mealTracker';
import { CalendarBubble } from '@/feature/nutrition/mealTracker/screens/addMeal/components/CalendarBubble';
import { renderIn } from '@/ui/kit/testing/renderIn';

afterEach(() => jest.useRealTimers());

test("doesn't show “Today” for yesterday's date after midnight", () => {
  jest.useFakeTimers({ now: new Date('2026-12-24T23:50') });
  const store = legacy_createStore((state: any = stateOf('fullClient'), action: any) => ({
    ...state,
    mealTracker: mealTrackerReducer(state.mealTracker, action),
  }));
  store.dispatch(setMealTrackingDates(['2026-12-24']));
  renderIn(
    <Provider store={store}>
      <CalendarBubble />
    </Provider>,
  );
  expect(screen.queryByText('Today,')).not.toBeNull();
  jest.setSystemTime(new Date('2026-12-25T08:00'));
  act(() => store.dispatch(appStateChanged('active')));
  expect(screen.queryByText('Yesterday,')).not.toBeNull();
});
