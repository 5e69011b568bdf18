import { screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { stateOf } from '@/common/testing/people';
import { configFetchStatus, Status } from '@/core/requests/fetchStatus';
import { sessionTrackingReducer } from '@/feature/purchases/sessionCredits/reducer';
import { setSelfBookStatus } from '@/feature/schedule/classOffering/actions';
import { useBooking } from '@/feature/schedule/classOffering/components/details/useBooking';
import { classOfferingReducer } from '@/feature/schedule/classOffering/reducer';
import type { ClassOffering } from '@/feature/schedule/classOffering/types';
import { renderIn } from '@/ui/kit/testing/renderIn';

const tomorrow = new Date(Date.now() + 86_400_000).toISOString();
const spin: ClassOffering = {
  appointmentID: 1,
  startDate: tomorrow,
  endDate: tomorrow,
  appointmentType: { appointmentTypeID: 2, name: 'Spin', duration: 60, isPaidSession: true, eventCategory: 'class' },
  organizer: { firstName: 'Ada', lastName: 'Holt' },
  attendentsCount: 4,
  attendents: [],
};

const shown = setSelfBookStatus(1, configFetchStatus(Status.Success));
const slices = (loading: boolean) => ({
  classOffering: classOfferingReducer(undefined, shown),
  sessionTracking: { ...sessionTrackingReducer(undefined, { type: '' }), loading },
});
const booking = (id: number) => ({
  ...slices(false),
  classOffering: [shown, setSelfBookStatus(id, configFetchStatus(Status.Loading))].reduce(
    classOfferingReducer,
    classOfferingReducer(undefined, { type: '' }),
  ),
});

const Button = () => <Text>{useBooking(spin).isDisabled ? 'disabled' : 'enabled'}</Text>;

test.each([
  ['enabled for a client', slices(false), 'enabled'],
  ['disabled while the class is being booked', booking(1), 'disabled'],
  ['enabled while another class is being booked', booking(2), 'enabled'],
  ["disabled while the client's credits are loading", slices(true), 'disabled'],
  ['disabled for a trainer who has selected the client', { ...slices(false), ...stateOf('trainer') }, 'disabled'],
])('the booking button is %s', (_, changes, state) => {
  renderIn(<Button />, { slices: changes });
  expect(screen.getByText(state)).toBeTruthy();
});
