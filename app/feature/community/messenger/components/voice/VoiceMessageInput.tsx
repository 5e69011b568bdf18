import { View } from 'react-native';
import { Player } from '@/feature/community/messenger/components/voice/recording/Player';
import { RecordingIndicator } from '@/feature/community/messenger/components/voice/recording/RecordingIndicator';
import { STATE_FLAG, useGetVoiceMessageStore } from '@/feature/community/messenger/components/voice/voiceMessageStore';

/** Replaces the text field during the recording of a voice message. */
export const VoiceMessageInput = () => {
  const isRunning = useGetVoiceMessageStore(({ state, isLocked }) => isLocked && state === STATE_FLAG.RECORDING);
  const isFinished = useGetVoiceMessageStore(({ recording }) => recording !== '');
  if (isRunning) return <RecordingIndicator />;
  // As high as the text field, so that the button doesn't move away from the user's finger.
  return isFinished ? <Player /> : <View style={{ height: 20 }} />;
};
