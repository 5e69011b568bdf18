import { fireEvent, screen } from '@testing-library/react-native';
import { navigateBack } from '@/common/navigation/actions';
import { AppointmentBookedPopup } from '@/feature/schedule/appointments/screens/AppointmentBookedPopup';
import { renderIn } from '@/ui/kit/testing/renderIn';

const mockDispatch = jest.fn();
jest.mock('react-redux', () => ({ ...jest.requireActual('react-redux'), useDispatch: () => mockDispatch }));

test.each(['classic', 'redesigned'] as const)(
  'the %s pop-up shows only the known details, and closes at a press',
  async (look) => {
    const params = { title: 'Class Booked', name: '', bookedDate: '', location: '', duration: '50 Minutes' };
    const route = { params: { ...params, startTime: '8:15 AM', endTime: '' } } as any;
    await renderIn(<AppointmentBookedPopup route={route} />, { look });
    screen.getByText('8:15 AM, 50 Minutes');
    await fireEvent.press(screen.getByText('Class Booked'));
    expect(mockDispatch.mock.lastCall).toEqual([navigateBack()]);
  },
);
