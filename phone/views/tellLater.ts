import { happen } from '../screen/events';
import type { View } from '../screen/view';

/** What comes from the phone itself comes after what the app is just doing. */
export const tellLater = (view: View, event: string, value: object = {}) =>
  setTimeout(() => view.family.view === view && happen(view.family, event, value, 'DEFAULT'));
