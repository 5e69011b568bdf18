import type { RootState } from '@/core/store/state';
import { MENU_TYPE } from '@/feature/addMenu/types';

export const menuDates = ({ menu }: RootState) => menu.dates;
export const isMenuOpen = ({ menu }: RootState) => menu.isButtonActivated;
export const shownPage = ({ menu }: RootState) => menu.menuStack.at(menu.currentStackIndex);

/** Is the business's own booking choosing among a trainer's free times? */
export const getIsAvailabilityPicker = (state: RootState) =>
  shownPage(state)?.type === MENU_TYPE.APPOINTMENT_AVAILABILITY_PICKER;
