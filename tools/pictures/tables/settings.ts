import { draw } from '../phosphor';
import type { PictureTable } from '../types';

/** The icons in the rows of the notification settings. */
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
