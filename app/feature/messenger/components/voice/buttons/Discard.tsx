/*
 * Renders a trashcan icon that throws away a voice message, for as long as the store says there is
 * something to throw away. A press cancels the recorder first and closes it second.
 */
import { strings } from '@/core/strings/strings';
import { ComposerIcon } from '@/feature/messenger/components/composer/ComposerIcon';
import { useVoiceMessageCotroller } from '@/feature/messenger/components/voice/useVoiceMessageCotroller';
import { useGetVoiceMessageStore } from '@/feature/messenger/components/voice/voiceMessageStore';
import { messengerImages } from '@/ui/video/images';

export const Discard = () => {
  const { cancelRecorder, closeRecorder } = useVoiceMessageCotroller();
  // A locked recorder qualifies even while `recording` is still empty.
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
