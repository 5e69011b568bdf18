/*
 * Renders the send button of a voice message while the recorder is locked or a recording is
 * stored. A press stops the recorder, takes what the stop returned or else what the store holds,
 * and hands it to the sender for this thread.
 */
import { useContext } from 'react';
import { useSendRecording } from '@/feature/messenger/components/voice/buttons/useSendRecording';
import { useVoiceMessageCotroller } from '@/feature/messenger/components/voice/useVoiceMessageCotroller';
import { useGetVoiceMessageStore, voiceMessageContext } from '@/feature/messenger/components/voice/voiceMessageStore';
import { appState } from '@/platform/appState/appState';
import { SendButton } from '@/ui/conversation/composer/SendButton';

/** Sends what was recorded, or what is still being recorded. */
export const Send = ({ threadId }: { threadId?: number }) => {
  const { stopRecorder } = useVoiceMessageCotroller();
  const { getValue } = useContext(voiceMessageContext);
  const send = useSendRecording(threadId);
  const isOffered = useGetVoiceMessageStore(({ isLocked, recording }) => isLocked || recording !== '');
  if (!isOffered) return null;
  const press = async () => {
    // Outside the active app state the press only stops the recorder, with `true`, and sends
    // nothing.
    if (appState.current !== 'active') return stopRecorder(true);
    const stopped = await stopRecorder();
    // Read after the stop has finished, because values taken at render could be older than the
    // recording.
    const { recording, draftedRecordingDuration } = getValue();
    // The store is the fallback for a stop that returns nothing, as with a draft recorded earlier.
    const made = stopped ?? { recording, duration: draftedRecordingDuration };
    if (made.recording) send(made);
  };
  return <SendButton onPress={press} showLike={false} />;
};
