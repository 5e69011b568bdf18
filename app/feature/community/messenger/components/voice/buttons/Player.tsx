import { Buttons } from '@/feature/community/messenger/components/voice/Buttons';
import { useVoiceMessageCotroller } from '@/feature/community/messenger/components/voice/useVoiceMessageCotroller';
import { STATE_FLAG, useGetVoiceMessageStore } from '@/feature/community/messenger/components/voice/voiceMessageStore';
import { TEST_ID } from '@/ui/kit/testID/testID';

const { START_PLAYER, PAUSE_PLAYER, STOP_RECORDER } = TEST_ID.MESSENGER.COMPOSER;

/** The button that stops a "locked" recording, which continues without the user's finger. Then it plays the recording. */
export const Player = () => {
  const { stopRecorder, startPlayer, pausePlayer, resumePlayer, stopPlayer } = useVoiceMessageCotroller();
  const isShown = useGetVoiceMessageStore(({ showControls, isCanceled }) => showControls && !isCanceled);
  const isLocked = useGetVoiceMessageStore((store) => store.isLocked);
  const state = useGetVoiceMessageStore((store) => store.state);
  const { currentPosition, duration } = useGetVoiceMessageStore(({ playerState }) => playerState);
  if (!isShown) return null;
  if (state === STATE_FLAG.RECORDING) {
    return isLocked && <Buttons onPress={() => stopRecorder()} testID={STOP_RECORDER} type="stop" />;
  }
  if (state === STATE_FLAG.PREVIEW) {
    return (
      <Buttons onPress={currentPosition === duration ? stopPlayer : pausePlayer} testID={PAUSE_PLAYER} type="pause" />
    );
  }
  return (
    <Buttons onPress={currentPosition < duration ? resumePlayer : startPlayer} testID={START_PLAYER} type="play" />
  );
};
