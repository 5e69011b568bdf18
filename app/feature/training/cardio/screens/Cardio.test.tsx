import { NavigationContainer } from '@react-navigation/native';
import { screen } from '@testing-library/react-native';
import { navigationRef } from '@/common/navigation/navigationService';
import { setClientSummaryProgress } from '@/feature/people/clients/actions/clientSummary';
import { clientSummaryReducer } from '@/feature/people/clients/reducer/clientSummary';
import { addCardioEntry } from '@/feature/training/cardio/actions';
import { cardioReducer } from '@/feature/training/cardio/reducer';
import { Cardio } from '@/feature/training/cardio/screens/Cardio';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { renderIn } from '@/ui/kit/testing/renderIn';

jest.mock('@/feature/training/cardio/components/History', () => ({ History: () => null }));

const run: any = { id: 7, exerciseID: 1, name: 'Run', date: '2026-01-06', status: 'scheduled' };

test('an activity can be used while the totals are loaded for the summary of another one', () => {
  const slices = {
    cardio: cardioReducer(undefined, addCardioEntry(run)),
    clientSummary: clientSummaryReducer(undefined, setClientSummaryProgress(true)),
  };
  const props: any = { route: { params: { id: '7', title: '' } } };
  renderIn(
    <NavigationContainer ref={navigationRef}>
      <Cardio {...props} />
    </NavigationContainer>,
    { slices },
  );
  expect(screen.getByText('Run')).toBeOnTheScreen();
  expect(screen.queryByTestId(getTestID(TEST_ID.FULL_SCREEN_LOADER.VIEW) as string)).toBeNull();
});
