import { createAction } from '@/core/store/action';

/** Opens the screen with the member's access card. */
export const openDigitalPasses = createAction('OPEN_DIGITAL_PASSES');
/** Adds the access card to the phone's wallet. */
export const digitalPassWallet = createAction('DIGITAL_PASS_WALLET');
export const setDigitalPassLoading = createAction('DIGITAL_PASS_LOADING', (isLoading: boolean) => ({
  payload: { isLoading },
}));
