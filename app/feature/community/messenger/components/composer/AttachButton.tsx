import { strings } from '@/core/strings/strings';
import { ComposerIcon } from '@/feature/community/messenger/components/composer/ComposerIcon';
import { useAttachButton } from '@/feature/community/messenger/components/composer/useShareButtons';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { messengerImages } from '@/ui/video/images';

/** Lets the user send a document. */
export const AttachButton = ({ threadId, disabled }: { threadId?: number; disabled?: boolean }) => (
  <ComposerIcon
    disabled={disabled}
    label={strings.messenger.composerButtons.files}
    onPress={useAttachButton(threadId).onAttachmentPress}
    source={messengerImages.attach}
    testID={TEST_ID.MESSENGER.COMPOSER.ATTACH}
  />
);
