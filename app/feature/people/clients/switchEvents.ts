import { EventEmitter } from 'expo';

export const OPEN_CLIENT_SESSION = 'OPEN_CLIENT_SESSION';
export const CLOSE_CLIENT_SESSION = 'CLOSE_CLIENT_SESSION';
export const HIDE_SWITCH_SESSION_VIEW = 'HIDE_SWITCH_SESSION_VIEW';

/**
 * Events for the cover that hides the switch between accounts. The cover must be visible before the screens below it change.
 */
export const switchEvents = new EventEmitter<Record<string, (data?: object) => void>>();

export const openClientSession = () => switchEvents.emit(OPEN_CLIENT_SESSION, {});
export const closeClientSession = (data: object) => switchEvents.emit(CLOSE_CLIENT_SESSION, data);
export const hideSwitchView = () => switchEvents.emit(HIDE_SWITCH_SESSION_VIEW, {});
