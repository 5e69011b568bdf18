import { createContext, useContext } from 'react';
import type { VoiceMessageController } from '@/feature/community/messenger/components/voice/voiceMessageController';

export const voiceControllerContext = createContext<VoiceMessageController | null>(null);

/** Returns the recorder and player of the nearest composer. */
export const useVoiceMessageCotroller = () => {
  const controller = useContext(voiceControllerContext);
  if (!controller) throw new Error('Context not found');
  return controller;
};
