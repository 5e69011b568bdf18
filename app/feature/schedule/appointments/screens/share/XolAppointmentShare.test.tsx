import { screen } from '@testing-library/react-native';
import { stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import { workflowReducer } from '@/common/workflow/reducer';
import { associatedAppointments, toggleLoadingAssociatedAppointments } from '@/feature/schedule/appointments/actions';
import { appointmentsRootReducer } from '@/feature/schedule/appointments/reducer';
import { XolAppointmentShare } from '@/feature/schedule/appointments/screens/share/XolAppointmentShare';
import type { AssociatedAppointment } from '@/feature/schedule/appointments/types';
import { classesReducer } from '@/feature/schedule/classes/reducer';
import { renderIn } from '@/ui/kit/testing/renderIn';

test("the form stays open while the club's offer is reloaded", () => {
  const trainer = stateOf('trainer');
  const trainers = [{ trainerID: User.id(trainer), externalTrainerID: 'T1', name: '' }];
  const massage = { externalAppointmentTypeID: 'M', eventLevelID: '1', name: 'Massage', trainers };
  const appointments = [
    associatedAppointments([massage as AssociatedAppointment]),
    toggleLoadingAssociatedAppointments(true),
  ].reduce(appointmentsRootReducer, appointmentsRootReducer(undefined, { type: '' }));
  const slices = {
    ...trainer,
    appointments,
    classes: classesReducer(undefined, { type: '' }),
    workflowState: workflowReducer(undefined, { type: '' }),
  };
  const route = { params: { mentionsAvailable: false } } as any;
  renderIn(<XolAppointmentShare route={route} />, { slices });
  expect(screen.getByLabelText('Message')).toBeOnTheScreen();
});
