import { stateOf } from '@/common/testing/people';
import type { RootState } from '@/core/store/state';
import { getClickAction } from '@/feature/calendar/getClickAction';
import { getDeleteAction } from '@/feature/calendar/getDeleteAction';

const MAY = '2024-05-01';

test.each([
  ['header', '20240501', false, 'OPEN_ADD_MENU', { dates: [MAY] }],
  ['header', '20240501', true, 'OPEN_BASIC_MEMBER_APPOINTMENT', MAY],
  ['workoutRegular', '15', true, 'NO_OP', undefined],
  ['nutrition', '15', false, 'OPEN_NUTRITION', { id: '15', date: MAY, openVertical: true }],
  ['appointmentV2', '15', false, 'NO_OP', undefined],
])('a tap on %s %s (basic member: %s) leads to %s', (kind, id, isBasicMember, type, payload) => {
  const action = getClickAction(kind, id, MAY, false, isBasicMember);
  expect(action).toMatchObject(payload ? { type, payload } : { type, meta: { type: kind, id, date: MAY } });
});

test('before a paid session with attendees is deleted, the trainer decides about the credits', () => {
  const remove = (isPaidSession: boolean, attendents: { userID: number }[]) => {
    const data = { 7: { id: 7, appointmentType: { isPaidSession }, attendents } };
    const appointments = { appointmentsReducer: { data } } as unknown as RootState['appointments'];
    return getDeleteAction('appointment', '7', MAY, stateOf('trainer', { appointments }), 'ClientCalendar').payload;
  };
  expect(remove(true, [{ userID: 11 }])).toMatchObject({ apptInfo: { id: 7 }, actionType: 'remove' });
  const removal = { id: '7', restoreSessionCredits: false };
  expect([remove(true, []), remove(false, [{ userID: 11 }])]).toEqual([removal, removal]);
});
