/** Why the home-screen widgets are to read anew what the app has written. */
export const WIDGET_EVENTS = { calendar: 'calendar', login: 'login', logout: 'logout' } as const;
export type WidgetEvent = keyof typeof WIDGET_EVENTS;
