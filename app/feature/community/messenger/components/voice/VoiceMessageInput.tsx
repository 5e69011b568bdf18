import { View } from 'react-native';
import { Player } from '@/feature/community/messenger/components/voice/recording/Player';
import { RecordingIndicator } from '@/feature/community/messenger/components/voice/recording/RecordingIndicator';
import { STATE_FLAG, useGetVoiceMessageStore } from '@/feature/community/messenger/components/voice/voiceMessageStore';

/** Stands in the place of the text field while a voice message is made. */
export const VoiceMessageInput = () => {
  const isRunning = useGetVoiceMessageStore(({ state, isLocked }) => isLocked && state === STATE_FLAG.RECORDING);
  const isFinished = useGetVoiceMessageStore(({ recording }) => recording !== '');
  if (isRunning) return <RecordingIndicator />;
  // As high as the field was: nothing moves under the finger.
  return isFinished ? <Player /> : <View style={{ height: 20 }} />;
};
