import { strings } from '@/core/strings/strings';
import { ComposerIcon } from '@/feature/community/messenger/components/composer/ComposerIcon';
import { messengerImages } from '@/ui/video/images';

export const MentionButton = ({ onPress }: { onPress: () => void }) => (
  <ComposerIcon label={strings.messenger.composerButtons.mention} onPress={onPress} source={messengerImages.mention} />
);
