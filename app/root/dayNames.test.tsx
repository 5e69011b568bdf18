import { NavigationContext } from '@react-navigation/native';
import { act, render, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { Provider } from 'react-redux';
import { combineReducers, createStore } from 'redux';
import { FeatureFlagProvider } from '@/common/featureFlags/FeatureFlagProvider';
import { stateOf } from '@/common/testing/people';
import { dayChanged } from '@/common/today/actions';
import type { DailyWorkout } from '@/common/workouts/types';
import { AchievedTitle } from '@/feature/progress/goals/components/tile/AchievedTitle';
import { ViewHabit } from '@/feature/progress/habits/screens/ViewHabit';
import { PhotoRow } from '@/feature/progress/photos/components/PhotoRow';
import { TrackerHeader } from '@/feature/training/workoutTracker/components/tracker/TrackerHeader';
import { reducers } from '@/root/slices';
import { DaySeparator } from '@/ui/conversation/DaySeparator';

jest.mock('@/ui/list/SwipeableRow', () => ({ SwipeableRow: ({ children }: { children: ReactElement }) => children }));

const [date, morning] = ['2026-01-05', '2026-01-06'];
const nothing = () => undefined;
const workout = { id: 7, userID: 11, date, name: 'Legs', type: 'workoutRegular', status: 'scheduled' } as DailyWorkout;
const buttons = { onClose: nothing, onMenu: nothing, onSave: nothing, onSkip: nothing };
const timer = { onStartTimer: nothing, onStopTimer: nothing };
const photos = { getSource: () => ({ uri: '' }), onAdd: nothing, onDelete: nothing, onOpen: nothing };
const navigation: object = {
  addListener: () => nothing,
  getParent: nothing,
  isFocused: () => true,
  setOptions: nothing,
};

test.each<[string, () => ReactElement]>([
  ['a conversation', () => <DaySeparator date={`${date}T20:00:00`} />],
  ['a goal', () => <AchievedTitle achievedDate={`${date} 20:00:00`} />],
  ['photos', () => <PhotoRow {...photos} day={{ date }} />],
  ['a workout', () => <TrackerHeader {...buttons} {...timer} isEditing={false} isLoading={false} workout={workout} />],
  ['a habit', () => <ViewHabit {...({ route: { params: { id: '7', date } } } as any)} />],
])(
  'after midnight, %s that stayed open shows "Yesterday" instead of "Today", also without a connection',
  (_what, draw) => {
    jest.useFakeTimers({ now: new Date(`${date}T22:00:00`) });
    const store = createStore(combineReducers(reducers), stateOf('fullClient', { today: date }) as any);
    render(
      <Provider store={store}>
        <NavigationContext value={navigation as any}>
          <FeatureFlagProvider>{draw()}</FeatureFlagProvider>
        </NavigationContext>
      </Provider>,
    );
    screen.getByText(/Today$/);
    jest.setSystemTime(new Date(`${morning}T07:00:00`));
    act(() => void store.dispatch(dayChanged(morning, date)));
    screen.getByText(/Yesterday$/);
  },
);
