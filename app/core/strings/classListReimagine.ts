import { classList } from './classList';

/** The redesigned list has the same texts as the classic one. */
export const classListReimagine = classList;
