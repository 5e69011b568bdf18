import { stateOf } from '@/common/testing/people';
import type { RootState } from '@/core/store/state';
import {
  getClickAction,
  getCompleteAction,
  getDeleteAction,
  getMoveAction,
} from '@/feature/schedule/calendar/itemActions';

const MAY = '2024-05-01';

test.each([
  ['header', '20240501', false, 'OPEN_ADD_MENU', { dates: [MAY] }],
  ['header', '20240501', true, 'OPEN_BASIC_MEMBER_APPOINTMENT', MAY],
  ['workoutRegular', '15', true, 'NO_OP', undefined],
  ['nutrition', '15', false, 'OPEN_NUTRITION', { id: '15', date: MAY, openVertical: true }],
  ['appointmentV2', '15', false, 'NO_OP', undefined],
])('a press on %s %s (basic member: %s) dispatches %s', (kind, id, isBasicMember, type, payload) => {
  const action = getClickAction(kind, id, MAY, false, isBasicMember);
  expect(action).toMatchObject(payload ? { type, payload } : { type, meta: { type: kind, id, date: MAY } });
});

test.each([
  ['workoutRegular', 'SET_STATUS_DAILY_WORKOUT', 'MOVE_DAILY_WORKOUT', 'DELETE_DAILY_WORKOUT_CALENDAR'],
  ['workoutInterval', 'SET_STATUS_DAILY_WORKOUT', 'MOVE_DAILY_WORKOUT', 'DELETE_DAILY_WORKOUT_CALENDAR'],
  ['workoutCircuit', 'SET_STATUS_DAILY_WORKOUT', 'MOVE_DAILY_WORKOUT', 'DELETE_DAILY_WORKOUT_CALENDAR'],
  ['workoutVideo', 'SET_STATUS_DAILY_WORKOUT', 'MOVE_DAILY_WORKOUT', 'DELETE_DAILY_WORKOUT_CALENDAR'],
  ['cardio', 'CHANGE_STATUS', 'MOVE_CARDIO', 'DELETE_CARDIO'],
  ['habit', 'COMPLETE_HABIT', 'NO_OP', 'HABIT_DELETE_DAILY_ITEM'],
  ['bodyStat', 'OPEN_BODY_STATS', 'MOVE_BODY_STATS', 'DELETE_BODY_STATS'],
  ['fms', 'OPEN_FMS', 'MOVE_FMS', 'DELETE_FMS'],
  ['photo', 'OPEN_PHOTO', 'MOVE_PHOTO', 'DELETE_TRACKED_PHOTO_CALENDAR'],
  ['reminderPhoto', 'OPEN_PHOTO', 'MOVE_PHOTO', 'DELETE_PHOTO'],
  ['customForm', 'OPEN_DAILY_CUSTOM_FORM', 'MOVE_CUSTOM_FORM_DAILY_ITEM', 'DELETE_DAILY_CUSTOM_FORM'],
  ['appointment', 'OPEN_CALENDAR_APPOINTMENT', 'MOVE_APPOINTMENT', 'REMOVE_APPOINTMENT'],
  ['nutrition', 'OPEN_NUTRITION', 'NO_OP', 'NO_OP'],
] as const)('an item of type %s is completed, moved and deleted by its feature', (type, ...expected) => {
  const item = { type, id: '15', date: MAY, newDate: '2024-05-02', showInfoBlock: false };
  const nothingLoaded = {
    ...{ appointments: { appointmentsReducer: { data: {} } }, calendar: { data: [] }, cardio: { cardioById: {} } },
    ...{ bodyStats: { data: {} }, customForm: { dailyCustomForm: {} }, fms: { byId: {} }, habit: { data: {} } },
    ...{ workout: { data: { byId: {} } }, xolThingsTodo: { xolThingsTodoData: [] } },
  } as unknown as RootState;
  const state = stateOf('trainer', nothingLoaded);
  const actions = [
    getCompleteAction(type, '15', MAY),
    getMoveAction(item),
    getDeleteAction(type, '15', MAY, state, 'ClientCalendar'),
  ];
  expect(actions.map((action) => action.type)).toEqual(expected);
});
