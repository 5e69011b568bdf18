import { useGetVoiceMessageStore } from '@/feature/community/messenger/components/voice/voiceMessageStore';
import { Lottie } from '@/platform/lottie/Lottie';

const TALKING = { start: 0, end: 60 };
const SILENCE = { start: 80, end: 100 };
/** In decibels. A louder sound counts as talking. */
const QUIET = -30;

export const LevelAnimation = () => {
  const isTalking = useGetVoiceMessageStore(({ recorderState: { currentMetering } }) =>
    Boolean(currentMetering && currentMetering > QUIET),
  );
  return (
    <Lottie frames={isTalking ? TALKING : SILENCE} size={32} source={require('@/assets/animations/voice_level.json')} />
  );
};
