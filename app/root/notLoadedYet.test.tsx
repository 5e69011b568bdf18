import { NavigationContext } from '@react-navigation/native';
import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { Provider } from 'react-redux';
import { combineReducers, legacy_createStore } from 'redux';
import { FeatureFlagProvider } from '@/common/featureFlags/FeatureFlagProvider';
import { type PersonKey, people, stateOf } from '@/common/testing/people';
import { strings } from '@/core/strings/strings';
import { showActivityIndicator } from '@/feature/nutrition/mealPlanner/actions/plan';
import { MealPlannerFile } from '@/feature/nutrition/mealPlanner/components/plan/MealPlannerFile';
import { UserTags } from '@/feature/people/userTags/screens/UserTags';
import { XolAvailabilityMenu } from '@/feature/schedule/addMenu/components/booking/XolAvailabilityMenu';
import { menuStackUpdate } from '@/feature/schedule/addMenu/sliceActions';
import { MENU_TYPE } from '@/feature/schedule/addMenu/types';
import { CallButton } from '@/feature/schedule/appointments/screens/editor/CallButton';
import { LiveFeedBar } from '@/feature/training/liveFeed/components/LiveFeedBar';
import { StreamCount } from '@/feature/training/liveFeed/components/StreamCount';
import { alert } from '@/platform/alert/alert';
import { reducers } from '@/root/slices';

const { id } = people.fullClient.profile;
const navigation = { addListener: () => () => undefined, isFocused: () => true, getParent: () => undefined };
const moved = { mode: 'RESCHEDULE_EXISTING', appointmentTypeID: 'M', levelID: '2', initTrainerID: 'T1' } as const;
const { liveFeed, nullScreen, profile } = strings;
const { phoneCallError } = strings.appointmentStrings;

jest.mock('@/common/navigation/navigationService', () => ({
  ...jest.requireActual('@/common/navigation/navigationService'),
  useFocusEffect: () => undefined,
}));

test.each<[string, PersonKey, () => ReactElement, string]>([
  ['the tags of the business', 'trainer', () => <UserTags route={{ params: { id } } as any} />, profile.tags.noOwn],
  ['who does a workout', 'fullClient', () => <StreamCount fetchEvery30Sec={false} messageID={1} />, liveFeed.beFirst],
  ['who does an open workout', 'fullClient', () => <LiveFeedBar messageID={1} />, liveFeed.beFirst],
  ['the meal plan', 'fullClient', () => <MealPlannerFile />, nullScreen.mealPlan.title],
  ['a client’s phone number', 'trainer', () => <CallButton userID={1} />, phoneCallError.invalidPhone],
  ['the club', 'clubClient', () => <XolAvailabilityMenu menuLayout={{} as any} />, nullScreen.noSelectedTrainer.title],
])('as long as the app hasn’t loaded %s, it doesn’t say that there is none', (_what, who, draw, text) => {
  const all = combineReducers(reducers) as any;
  const store = legacy_createStore(all, { ...all(undefined, { type: '' }), ...stateOf(who) });
  store.dispatch(showActivityIndicator(true));
  const page = { type: MENU_TYPE.XOL_APPOINTMENT_AVAILABILITY_PICKER, data: moved };
  store.dispatch(menuStackUpdate({ menuStack: [page as any], currentStackIndex: 0 }));
  const ask = jest.spyOn(alert, 'show').mockReturnValue(undefined);
  render(
    <Provider store={store}>
      <NavigationContext value={navigation as any}>
        <FeatureFlagProvider>{draw()}</FeatureFlagProvider>
      </NavigationContext>
    </Provider>,
  );
  for (const button of screen.queryAllByText(/^Call/i)) fireEvent.press(button);
  expect(screen.queryByText(text)).toBeNull();
  expect(ask).not.toHaveBeenCalledWith({ title: text });
});
