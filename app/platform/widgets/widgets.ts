import { requireOptionalNativeModule } from 'expo';
import { WIDGET_EVENTS, type WidgetEvent } from './types';

/** Only builds that come with home-screen widgets have it. */
const native = requireOptionalNativeModule<{ widgetUpdate: (event: WidgetEvent) => void }>('WidgetsModule');

export const WidgetsModule = {
  events: WIDGET_EVENTS,
  /** Has the widgets read anew what the app has written, and draw it. */
  widgetUpdate: (event: WidgetEvent) => native?.widgetUpdate(event),
};
