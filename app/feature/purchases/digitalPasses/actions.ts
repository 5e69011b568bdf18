import { createAction } from '@/core/store/action';

/** Opens the screen with the member's access card. */
export const openDigitalPasses = createAction('OPEN_DIGITAL_PASSES');
