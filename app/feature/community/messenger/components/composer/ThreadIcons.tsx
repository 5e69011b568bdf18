import * as Group from '@/common/group/selectors';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { AttachButton } from '@/feature/community/messenger/components/composer/AttachButton';
import { CameraButton } from '@/feature/community/messenger/components/composer/CameraButton';
import { GalleryButton } from '@/feature/community/messenger/components/composer/GalleryButton';
import { MentionButton } from '@/feature/community/messenger/components/composer/MentionButton';
import {
  AppointmentShareButton,
  ProductShareButton,
} from '@/feature/community/messenger/components/composer/ShareButtons';
import { isMentionAvailable } from '@/feature/community/messenger/selectors/threads';
import { isPaymentEnabled } from '@/feature/purchases/paymentInfo/selectors';

type Props = {
  /** Left out while a new message has no thread yet. */
  threadId?: number;
  onMentionButtonClick: () => void;
};

const TrainerIcons = ({ threadId }: Pick<Props, 'threadId'>) => {
  const canBook = useAppSelector(Group.showClientSelfBookButton);
  const canPay = useAppSelector(isPaymentEnabled);
  return (
    <>
      {canBook && <AppointmentShareButton threadId={threadId} />}
      {canPay && <ProductShareButton threadId={threadId} />}
    </>
  );
};

/** The buttons in a private thread. Workouts can only be shared in groups. */
export const ThreadIcons = ({ threadId, onMentionButtonClick }: Props) => {
  const canMention = useAppSelector((state) => threadId !== undefined && isMentionAvailable(threadId)(state));
  return (
    <>
      {canMention && <MentionButton onPress={onMentionButtonClick} />}
      <CameraButton />
      <GalleryButton threadId={threadId} />
      <AttachButton threadId={threadId} />
      {useAppSelector(User.isTrainer) && <TrainerIcons threadId={threadId} />}
    </>
  );
};
