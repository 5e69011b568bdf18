import { classList } from './classList';

/** The redesigned list words its texts as the older one does. */
export const classListReimagine = classList;
