import { createAction } from '@/core/store/action';

/** The partner app that the message explains how to connect. */
export type InstructionType = 'mfpInstruction' | 'fitbitInstruction' | 'withingsInstruction' | 'healthKitInstruction';

/** Sends a client one of the server's prepared messages. */
export const sendAutoMessage = createAction('SEND_AUTOMESSAGE', (userID: number, type: InstructionType) => ({
  payload: { userID, type },
}));
