import { createAction } from '@/core/store/action';

/** The user reads and enters what is measured in another unit from now on. What is stored in the one before is forgotten. */
export const unitsChanged = createAction('UNITS_CHANGED');
