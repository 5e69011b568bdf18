import { createAction } from '@/core/store/action';

/** The user has changed the units. Stored values in the old units are deleted. */
export const unitsChanged = createAction('UNITS_CHANGED');
