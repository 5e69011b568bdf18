import { createAction } from '@/core/store/action';

/** Which partner's app the message explains how to connect. */
export type InstructionType = 'mfpInstruction' | 'fitbitInstruction' | 'withingsInstruction' | 'healthKitInstruction';

/** Sends a client a message that the server has ready. */
export const sendAutoMessage = createAction('SEND_AUTOMESSAGE', (userID: number, type: InstructionType) => ({
  payload: { userID, type },
}));
