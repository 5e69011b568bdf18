import { createAction } from '@/core/store/action';
import type { MenuType } from '@/feature/schedule/addMenu/types';

/** Opens the add menu for the given days, by default for today. */
export const menuOpen = createAction('OPEN_ADD_MENU', (dates?: string[]) => ({ payload: { dates } }));
export const menuClose = createAction('CLOSE_ADD_MENU', () => ({ payload: {} }));
/** Opens a page of the add menu. Opens the menu too if it is closed. */
export const submenuOpen = createAction('OPEN_SUB_MENU', (type: MenuType, data?: object, dates?: string[]) => ({
  payload: { type, data, dates },
}));
/** Goes back to the previous page of the add menu. On the first page, closes the menu. */
export const submenuClose = createAction('CLOSE_SUB_MENU', () => ({ payload: {} }));
