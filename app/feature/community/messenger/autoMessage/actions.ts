import { createAction } from '@/core/store/action';

/** The type of message. Each type explains how to connect an app or a device of another company. */
export type InstructionType = 'mfpInstruction' | 'fitbitInstruction' | 'withingsInstruction' | 'healthKitInstruction';

/** Sends a client one of the server's prepared messages. */
export const sendAutoMessage = createAction('SEND_AUTOMESSAGE', (userID: number, type: InstructionType) => ({
  payload: { userID, type },
}));
