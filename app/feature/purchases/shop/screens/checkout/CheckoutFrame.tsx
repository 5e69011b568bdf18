import type { ReactNode } from 'react';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { MembershipFrame } from '@/feature/purchases/membership/components/MembershipFrame';
import { inProgress, isProcessingPayment } from '@/feature/purchases/shop/selectors';
import { BackButton } from '@/ui/navbar/BackButton';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

type Props = {
  /** Replaces the default action of the back button. */
  onBack?: () => void;
  button: { text: string; onPress: () => void; disabled: boolean; obstacle?: string };
  /** Whether the price was requested. If `hasPrice` is still false after that, the price is loading or couldn't be loaded. */
  isAsked: boolean;
  hasPrice: boolean;
  onRetry: () => void;
  children: ReactNode;
};

/** The layout of the shop's checkouts. The button is disabled until the price is loaded. */
export const CheckoutFrame = ({ onBack, button, isAsked, hasPrice, onRetry, children }: Props) => {
  const isLoading = useAppSelector(inProgress);
  const isPaying = useAppSelector(isProcessingPayment);
  const hasFailed = isAsked && !hasPrice && !isLoading;
  return (
    <MembershipFrame
      button={{ ...button, text: button.text.toUpperCase(), disabled: button.disabled || !hasPrice }}
      header={onBack && { headerLeft: <BackButton onPress={onBack} /> }}
      isBusy={isLoading || isPaying}
      title={strings.xolShopStrings.checkout}
    >
      {hasPrice && children}
      {hasFailed && <NullScreen onRetry={onRetry} type={NullScreen.Type.SomethingWentWrong} />}
    </MembershipFrame>
  );
};
