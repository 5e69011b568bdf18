import { happen } from '../screen/events';
import type { View } from '../screen/view';

/** Sends an event from the phone after the app's current work has finished. */
export const reportLater = (view: View, event: string, value: object = {}) =>
  setTimeout(() => view.family.view === view && happen(view.family, event, value, 'DEFAULT'));
