import { AudioPlayer } from '@/feature/community/messenger/components/voice/AudioPlayer';
import { RecordingBar } from '@/feature/community/messenger/components/voice/recording/RecordingBar';
import { RecordingTime } from '@/feature/community/messenger/components/voice/recording/RecordingTime';
import { useVoiceMessageCotroller } from '@/feature/community/messenger/components/voice/useVoiceMessageCotroller';
import { STATE_FLAG, useGetVoiceMessageStore } from '@/feature/community/messenger/components/voice/voiceMessageStore';
import { TEST_ID } from '@/ui/kit/testID/testID';

/** Shows the position in the finished recording during its preview. */
export const Player = () => {
  const { seekToPlayer, startPlayer } = useVoiceMessageCotroller();
  const { currentPosition, duration } = useGetVoiceMessageStore(({ playerState }) => playerState);
  const recorded = useGetVoiceMessageStore(({ draftedRecordingDuration }) => draftedRecordingDuration);
  const isPlaying = useGetVoiceMessageStore(({ state }) => state === STATE_FLAG.PREVIEW);
  return (
    <RecordingBar>
      <RecordingTime milliseconds={currentPosition} />
      <AudioPlayer
        currentPosition={currentPosition}
        duration={duration || recorded}
        onSeekComplete={(position) => {
          if (!isPlaying) startPlayer();
          seekToPlayer(position);
        }}
        testID={TEST_ID.MESSENGER.COMPOSER.AUDIO_SEEK_BAR}
      />
    </RecordingBar>
  );
};
