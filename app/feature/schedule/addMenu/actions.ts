import { createAction } from '@/core/store/action';
import type { MenuType } from '@/feature/schedule/addMenu/types';

/** Opens the add menu for these days, or for today. */
export const menuOpen = createAction('OPEN_ADD_MENU', (dates?: string[]) => ({ payload: { dates } }));
export const menuClose = createAction('CLOSE_ADD_MENU', () => ({ payload: {} }));
/** Opens one of its pages, also while the menu is closed. */
export const submenuOpen = createAction('OPEN_SUB_MENU', (type: MenuType, data?: object, dates?: string[]) => ({
  payload: { type, data, dates },
}));
/** Goes back to the page below. The last page takes the menu with it. */
export const submenuClose = createAction('CLOSE_SUB_MENU', () => ({ payload: {} }));
