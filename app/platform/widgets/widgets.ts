import { requireOptionalNativeModule } from 'expo';
import { WIDGET_EVENTS, type WidgetEvent } from './types';

/** The native module, which only builds with home-screen widgets have. */
const native = requireOptionalNativeModule<{ widgetUpdate: (event: WidgetEvent) => void }>('WidgetsModule');

export const WidgetsModule = {
  events: WIDGET_EVENTS,
  /** Makes the home-screen widgets reload and show the app's data. */
  widgetUpdate: (event: WidgetEvent) => native?.widgetUpdate(event),
};
