import { EventEmitter } from 'expo';

export const MOVE_TO_TODAY = 'MOVE_TO_TODAY';
export const SHOW_SWITCH_MENU = 'SHOW_SWITCH_MENU';
export const HIDE_SWITCH_MENU = 'HIDE_SWITCH_MENU';
export const SWITCH_MENU_SHOWED = 'SWITCH_MENU_SHOWED';
export const SWITCH_MENU_HIDDEN = 'SWITCH_MENU_HIDDEN';
export const NEW_MESSAGE_COMPOSE = 'NEW_MESSAGE_COMPOSE';
export const OPEN_CLIENT_FILTER = 'OPEN_CLIENT_FILTER';
export const SHOW_HEADER_ICON = 'SHOW_HEADER_ICON';
export const HIDE_HEADER_ICON = 'HIDE_HEADER_ICON';

/**
 * Events between the buttons in the header and the screen that is shown under the header. Only current listeners receive an
 * event.
 */
export const headerEvents = new EventEmitter<Record<string, (data?: object) => void>>();

export const moveToToday = () => headerEvents.emit(MOVE_TO_TODAY, {});
export const showSwitchIntoMenu = () => headerEvents.emit(SHOW_SWITCH_MENU, {});
export const hideSwitchIntoMenu = () => headerEvents.emit(HIDE_SWITCH_MENU);
export const switchIntoMenuShowed = () => headerEvents.emit(SWITCH_MENU_SHOWED, {});
export const switchIntoMenuHidden = () => headerEvents.emit(SWITCH_MENU_HIDDEN, {});
export const newMessageCompose = () => headerEvents.emit(NEW_MESSAGE_COMPOSE, {});
export const openClientFilter = () => headerEvents.emit(OPEN_CLIENT_FILTER, {});
export const showHeaderIcon = () => headerEvents.emit(SHOW_HEADER_ICON, {});
export const hideHeaderIcon = () => headerEvents.emit(HIDE_HEADER_ICON, {});
