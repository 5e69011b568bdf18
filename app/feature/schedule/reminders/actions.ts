import { createAction } from '@/core/store/action';
import type { Reminder } from '@/feature/schedule/reminders/types';

export const saveReminder = createAction<{ data: Reminder[] }>('SAVE_REMINDER');
/** Cancels all reminders that haven't been shown yet. */
export const removeAll = createAction('REMINDER_REMOVE_ALL');
