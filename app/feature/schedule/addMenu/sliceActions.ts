import { createAction } from '@/core/store/action';
import type { MenuState } from '@/feature/schedule/addMenu/types';

export const menuStackUpdate = createAction<Partial<MenuState>>('ADD_MENU_STACK_UPDATE');
/** Dispatched when the menu closes. Reducers that keep data for one of its pages then drop this data. */
export const menuClose = createAction('CLOSE_ADD_MENU_BUTTON', () => ({ payload: {} }));
export const menuDates = createAction('SET_MENU_DATES', (dates: string[]) => ({ payload: { dates } }));
