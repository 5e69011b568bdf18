import { draw } from '../phosphor';
import type { PictureTable } from '../types';

/** What the rows of the notification settings are about. */
export default {
  settings: draw({
    activities: 'check-circle',
    appointment: 'calendar-dots',
    payments: 'credit-card',
    automations: 'lightning',
    digest: 'envelope-simple',
    news: 'newspaper',
  }),
} satisfies PictureTable;
