import { createAction } from '@/core/store/action';
import type { Reminder } from '@/feature/schedule/reminders/types';

export const saveReminder = createAction<{ data: Reminder[] }>('SAVE_REMINDER');
/** Takes back every reminder that is still to come. */
export const removeAll = createAction('REMINDER_REMOVE_ALL');
