import { createReducer } from '@/core/store/reducer';
import { saveReminder } from '@/feature/schedule/reminders/actions';
import type { ReminderState } from '@/feature/schedule/reminders/types';

const initialState: ReminderState = { data: [] };

export const reminderReducer = createReducer(initialState, (on) => {
  on.addCase(saveReminder, (_state, { payload: { data } }) => ({ data }));
});
