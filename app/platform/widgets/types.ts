/** The events after which the home-screen widgets reload the app's data. */
export const WIDGET_EVENTS = { calendar: 'calendar', login: 'login', logout: 'logout' } as const;
export type WidgetEvent = keyof typeof WIDGET_EVENTS;
