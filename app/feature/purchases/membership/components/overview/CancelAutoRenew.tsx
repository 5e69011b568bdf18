import { strings } from '@/core/strings/strings';
import { useCancelAutoRenewMembership } from '@/feature/purchases/membership/components/useCancelAutoRenewMembership';
import { LinkButton } from '@/ui/buttons/LinkButton';

/** Lets the agreement end with its term, where it would go on by itself. */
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
