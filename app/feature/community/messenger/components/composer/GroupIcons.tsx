/*
 * Puts together the icons below the text field of a group's thread. Mentions, camera and gallery
 * are there for everyone. The last place depends on the user: a trainer gets a button that opens a
 * sheet with further things to share, and others get a plain button for files. Both ways of
 * sending a file use the handler from `useAttachButton`.
 */
import * as Group from '@/common/group/selectors';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { AttachButton } from '@/feature/community/messenger/components/composer/AttachButton';
import { CameraButton } from '@/feature/community/messenger/components/composer/CameraButton';
import { ComposerIcon } from '@/feature/community/messenger/components/composer/ComposerIcon';
import { GalleryButton } from '@/feature/community/messenger/components/composer/GalleryButton';
import { MentionButton } from '@/feature/community/messenger/components/composer/MentionButton';
import {
  useAppointmentShareButton,
  useAttachButton,
  useProductShareButton,
  useWodButton,
} from '@/feature/community/messenger/components/composer/useShareButtons';
import { isPaymentEnabled } from '@/feature/purchases/paymentInfo/selectors';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';
import { messengerImages } from '@/ui/video/images';

type Props = { threadId: number; onMentionButtonClick: () => void };

const { composerButtons: texts } = strings.messenger;

const ComposerMoreButton = ({ threadId }: { threadId: number }) => {
  // Each of these hooks returns a press handler for this thread. They run on each render, even for
  // options that end up hidden, because hooks can't be called conditionally.
  const { onAttachmentPress } = useAttachButton(threadId);
  const { onWodPress } = useWodButton(threadId);
  const { onAppointmentPress } = useAppointmentShareButton(threadId);
  const { onProductPress } = useProductShareButton(threadId);
  // These two flags only hide the options for appointments and products. Files, workouts and
  // cancel have no condition.
  const canBook = useAppSelector(Group.showClientSelfBookButton);
  const canPay = useAppSelector(isPaymentEnabled);
  const { appointmentShare, attach, productShare, wod } = messengerImages;
  // Builds the function that the button calls on a press. It is built anew on each render, so the
  // sheet follows the current flags and handlers. The second argument is a hook call, so this has
  // to stay at the top level of the component and can't move into the press handler.
  const open = buildActionSheet(
    [
      { option: texts.files, leftIcon: [attach], action: onAttachmentPress },
      { option: texts.wod, leftIcon: [wod], action: onWodPress },
      { option: texts.appointment, leftIcon: [appointmentShare], hide: !canBook, action: onAppointmentPress },
      { option: texts.product, leftIcon: [productShare], hide: !canPay, action: onProductPress },
      { option: strings.moreMenu.cancel },
    ],
    useActionSheet(),
  );
  return (
    <ComposerIcon
      label={texts.more}
      onPress={open}
      source={messengerImages.addCircle}
      testID={TEST_ID.MESSENGER.COMPOSER.MORE}
    />
  );
};

/** The buttons in a group's thread. */
export const GroupIcons = ({ threadId, onMentionButtonClick }: Props) => (
  <>
    <MentionButton onPress={onMentionButtonClick} />
    <CameraButton />
    <GalleryButton threadId={threadId} />
    {useAppSelector(User.isTrainer) ? <ComposerMoreButton threadId={threadId} /> : <AttachButton threadId={threadId} />}
  </>
);
