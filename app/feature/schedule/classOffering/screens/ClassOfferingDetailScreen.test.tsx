import { screen } from '@testing-library/react-native';
import { configFetchStatus, Status } from '@/core/requests/fetchStatus';
import { strings } from '@/core/strings/strings';
import { sessionTrackingReducer } from '@/feature/purchases/sessionCredits/reducer';
import { setClassOfferingDetailByID, setSelfBookStatus } from '@/feature/schedule/classOffering/actions';
import { classOfferingReducer } from '@/feature/schedule/classOffering/reducer';
import { ClassOfferingDetailScreen } from '@/feature/schedule/classOffering/screens/ClassOfferingDetailScreen';
import type { ClassOffering } from '@/feature/schedule/classOffering/types';
import { renderIn } from '@/ui/kit/testing/renderIn';

jest.mock('@/feature/schedule/classOffering/components/details/ClassOfferingDetailButton', () => ({
  ClassOfferingDetailButton: () => null,
}));

const spin: ClassOffering = {
  appointmentID: 1,
  startDate: '2026-06-02 10:00:00',
  endDate: '2026-06-02 11:00:00',
  appointmentType: { appointmentTypeID: 2, name: 'Spin', duration: 60, eventCategory: 'class' },
  organizer: { firstName: 'Ada', lastName: 'Holt' },
  attendentsCount: 4,
  attendents: [],
};

test.each([
  ['stays on screen when another class turns out to be cancelled', 2, 'Spin'],
  ['is no longer shown when it was cancelled itself', 1, strings.nullScreen.deletedEntry.title],
])('an open class %s', (_, cancelledID, text) => {
  const classOffering = [
    setClassOfferingDetailByID(1, spin),
    setSelfBookStatus(1, configFetchStatus(Status.Success)),
    setSelfBookStatus(cancelledID, configFetchStatus(Status.Error, 404)),
  ].reduce(classOfferingReducer, classOfferingReducer(undefined, { type: '' }));
  const sessionTracking = sessionTrackingReducer(undefined, { type: '' });
  const props: any = { route: { params: { id: 1 } } };
  renderIn(<ClassOfferingDetailScreen {...props} />, { slices: { classOffering, sessionTracking } });
  expect(screen.getByText(text)).toBeOnTheScreen();
});
