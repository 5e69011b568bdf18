import { strings } from '@/core/strings/strings';
import { useCancelAutoRenewMembership } from '@/feature/purchases/membership/components/useCancelAutoRenewMembership';
import { LinkButton } from '@/ui/buttons/LinkButton';

/** Turns off the automatic renewal, so that the agreement ends after its term. */
export const CancelAutoRenew = () => {
  const { action, isCancelAutoRenewButtonVisible } = useCancelAutoRenewMembership();
  return isCancelAutoRenewButtonVisible ? (
    <LinkButton
      linkButtonStyle={{ padding: 16 }}
      onPress={action}
      text={strings.membership.cancelAutoRenew}
      textStyle={{ fontSize: 16, fontWeight: 'bold' }}
    />
  ) : null;
};
