import { useContext, useRef } from 'react';
import { useSendRecording } from '@/feature/community/messenger/components/voice/buttons/useSendRecording';
import { useVoiceMessageCotroller } from '@/feature/community/messenger/components/voice/useVoiceMessageCotroller';
import {
  useGetVoiceMessageStore,
  voiceMessageContext,
} from '@/feature/community/messenger/components/voice/voiceMessageStore';
import { appState } from '@/platform/appState/appState';
import { SendButton } from '@/ui/conversation/composer/SendButton';

/** Sends the finished or the running recording. */
export const Send = ({ threadId }: { threadId?: number }) => {
  const { stopRecorder } = useVoiceMessageCotroller();
  const { getValue } = useContext(voiceMessageContext);
  const send = useSendRecording(threadId);
  const isStopping = useRef(false);
  const isOffered = useGetVoiceMessageStore(({ isLocked, recording }) => isLocked || recording !== '');
  if (!isOffered) return null;
  const press = async () => {
    if (appState.current !== 'active') return stopRecorder(true);
    // While the recording is being stopped, a second press would send it twice.
    if (isStopping.current) return;
    isStopping.current = true;
    const stopped = await stopRecorder();
    isStopping.current = false;
    const { recording, draftedRecordingDuration } = getValue();
    const made = stopped ?? { recording, duration: draftedRecordingDuration };
    if (made.recording) send(made);
  };
  return <SendButton onPress={press} showLike={false} />;
};
