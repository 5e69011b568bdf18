import { strings } from '@/core/strings/strings';
import { ComposerIcon } from '@/feature/community/messenger/components/composer/ComposerIcon';
import {
  useAppointmentShareButton,
  useProductShareButton,
} from '@/feature/community/messenger/components/composer/useShareButtons';
import { messengerImages } from '@/ui/video/images';

type Props = { threadId?: number; disabled?: boolean };

const { appointment, product } = strings.messenger.composerButtons;

/** Shares an appointment that the others can book. */
export const AppointmentShareButton = ({ threadId, disabled }: Props) => (
  <ComposerIcon
    disabled={disabled}
    label={appointment}
    onPress={useAppointmentShareButton(threadId).onAppointmentPress}
    source={messengerImages.appointmentShare}
  />
);

/** Shares a product that the others can buy. */
export const ProductShareButton = ({ threadId, disabled }: Props) => (
  <ComposerIcon
    disabled={disabled}
    label={product}
    onPress={useProductShareButton(threadId).onProductPress}
    source={messengerImages.productShare}
  />
);
