import { createAction } from '@/core/store/action';

/** Takes back every reminder that is still to come. */
export const removeAll = createAction('REMINDER_REMOVE_ALL');
