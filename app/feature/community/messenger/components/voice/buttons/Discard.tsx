import { strings } from '@/core/strings/strings';
import { ComposerIcon } from '@/feature/community/messenger/components/composer/ComposerIcon';
import { useVoiceMessageCotroller } from '@/feature/community/messenger/components/voice/useVoiceMessageCotroller';
import { useGetVoiceMessageStore } from '@/feature/community/messenger/components/voice/voiceMessageStore';
import { messengerImages } from '@/ui/video/images';

export const Discard = () => {
  const { cancelRecorder, closeRecorder } = useVoiceMessageCotroller();
  const isOffered = useGetVoiceMessageStore(({ isLocked, recording }) => isLocked || recording !== '');
  if (!isOffered) return null;
  const discard = () => {
    cancelRecorder(true);
    closeRecorder();
  };
  return (
    <ComposerIcon label={strings.messenger.voiceMessage.discard} onPress={discard} source={messengerImages.trashcan} />
  );
};
