import { useDispatch } from 'react-redux';
import { sendVoiceMessage } from '@/feature/community/messenger/actions/media';
import { useVoiceMessageCotroller } from '@/feature/community/messenger/components/voice/useVoiceMessageCotroller';
import type { Recording } from '@/feature/community/messenger/types';

/**
 * Sends a recording. For the first message to somebody, the recording stays in the composer until the server has created the
 * thread.
 */
export const useSendRecording = (threadId?: number) => {
  const dispatch = useDispatch();
  const { closeRecorder, keepRecording } = useVoiceMessageCotroller();
  return (made: Recording) => {
    if (threadId === undefined) keepRecording(made);
    else closeRecorder();
    dispatch(sendVoiceMessage(threadId, made.recording, made.duration));
  };
};
