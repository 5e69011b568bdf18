import { fireEvent, renderHook, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { legacy_createStore } from 'redux';
import { type PersonKey, stateOf } from '@/common/testing/people';
import type { Action } from '@/core/store/action';
import { AppointmentItemCancelPolicy } from '@/feature/schedule/addMenu/components/booking/AppointmentItemCancelPolicy';
import { AppointmentMenuItem } from '@/feature/schedule/addMenu/components/booking/AppointmentMenuItem';
import { useClubConfirm } from '@/feature/schedule/addMenu/components/booking/useClubConfirm';
import { toggleLoadingAssociatedAppointments, xolSelfBookAppointment } from '@/feature/schedule/appointments/actions';
import { buildTrainerKey, findTrainer } from '@/feature/schedule/appointments/components/booking/clubTrainer';
import { appointmentsRootReducer } from '@/feature/schedule/appointments/reducer';
import type { AssociatedAppointment, ClubTrainer } from '@/feature/schedule/appointments/types';
import { classesReducer } from '@/feature/schedule/classes/reducer';
import { renderIn } from '@/ui/kit/testing/renderIn';

const noClasses = classesReducer(undefined, { type: '@@' });

const trainerOf = (externalTrainerID: string): ClubTrainer => ({
  trainerID: externalTrainerID.charCodeAt(0),
  externalTrainerID,
  name: 'Nora',
});

test('a trainer chosen for another type with the same key is ignored', () => {
  // Type 7 at level 13 and type 71 at level 3 have the same key.
  const key = buildTrainerKey('A1', '7', '13');
  expect(key).toBe(buildTrainerKey('A1', '71', '3'));
  const chosen = { [key]: trainerOf('X') };
  expect(findTrainer({ trainers: [trainerOf('X'), trainerOf('Y')] }, chosen, key)?.externalTrainerID).toBe('X');
  expect(findTrainer({ trainers: [trainerOf('Y'), trainerOf('Z')] }, chosen, key)).toBeUndefined();
  expect(findTrainer({ trainers: [trainerOf('Y')] }, chosen, key)?.externalTrainerID).toBe('Y');
});

test("trainers without an id in the club system aren't selected by default", () => {
  const trainers = [1, 2].map((trainerID) => ({ trainerID, name: 'Nora' }) as ClubTrainer);
  expect(findTrainer({ trainers }, {}, 'A1T73')).toBeUndefined();
});

test.each([
  ["the business's own type by its number", { appointmentTypeID: 3, isVirtual: true }, [['own', 3, true]]],
  ["a club's type by its id and level", { appointmentTypeID: 'T7', levelID: '2' }, [['club', 'T7', false, '2']]],
  ["a club's type without levels", { appointmentTypeID: 'T7', levelID: '' }, [['club', 'T7', false, '']]],
  ["nothing for a club's type whose level is unknown", { appointmentTypeID: 'T7' }, []],
])('a row opens %s', async (_, props, calls) => {
  const opened: unknown[][] = [];
  await renderIn(
    <AppointmentMenuItem
      {...props}
      appointmentDetail="60 minutes"
      handleItemPress={(...args) => opened.push(['club', ...args])}
      handleQMItemPress={(...args) => opened.push(['own', ...args])}
      name="Training"
    />,
  );
  await fireEvent.press(screen.getByRole('button'));
  expect(opened).toEqual(calls);
});

test('zero hours are shown as a deadline, and missing hours as "can\'t be cancelled"', async () => {
  const { rerender } = await renderIn(<AppointmentItemCancelPolicy selfCancelHours={0} />);
  screen.getByText('You can cancel or reschedule 0 hours before the appointment starts.');
  await rerender(<AppointmentItemCancelPolicy />);
  screen.getByText(/You will not be able to cancel/);
});

/** Selects a time for a massage that the member has no sessions left for. */
const confirmAs = async (who: PersonKey, club?: string, errorCode?: number) => {
  const sent: Action[] = [];
  const locations = club ? [{ externalApplicationID: club, locationName: 'East Pier' }] : [];
  const appointments = appointmentsRootReducer(undefined, toggleLoadingAssociatedAppointments(false, errorCode));
  const state = stateOf(who, { appointments, classes: { ...noClasses, locations } });
  const store = legacy_createStore((_state, action: Action) => {
    sent.push(action);
    return state;
  });
  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
  const data = { mode: 'NEW_SELF_BOOK', appointmentTypeID: 'M', levelID: '2' } as const;
  const type = { name: 'Massage', sessionCount: 0 } as AssociatedAppointment;
  const { result } = await renderHook(() => useClubConfirm(data, type, trainerOf('T1')), { wrapper });
  sent.length = 0;
  result.current('2024-06-03 15:00:00');
  return sent;
};

test.each([
  ["everything, if the club isn't known", undefined, undefined],
  [
    'the services for the selected appointment',
    'A1',
    expect.objectContaining({ externalTrainerID: 'T1', levelID: '2', serviceName: 'Massage' }),
  ],
])('the shop sells %s', async (_, club, filter) => {
  const sent = await confirmAs('clubClient', club);
  const types = sent.map((action) => action.type.replace(/.*@/, ''));
  const set = filter ? ['SET_XOL_SHOP_SERVICES_FILTER'] : [];
  expect(types).toEqual(['RESET_XOL_SHOP_SERVICES_FILTER', ...set, 'CLOSE_ADD_MENU', 'NAVIGATE_TO_ROUTE']);
  if (filter) expect(sent[1].payload.data).toEqual(filter);
});

test("staff who book for a member aren't sent to the shop", async () => {
  expect(await confirmAs('frontDesk', 'A1')).toMatchObject([xolSelfBookAppointment({ levelID: '2' } as any)]);
});

test("a member whose sessions couldn't be reloaded can book, and isn't sent to the shop", async () => {
  expect(await confirmAs('clubClient', 'A1', 0)).toMatchObject([xolSelfBookAppointment({ levelID: '2' } as any)]);
});
