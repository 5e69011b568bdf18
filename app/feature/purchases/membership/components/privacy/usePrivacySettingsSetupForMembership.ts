import * as Group from '@/common/group/selectors';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import type { PrivacySettingsSetup } from '@/feature/purchases/membership/components/privacy/usePrivacySettings';
import { getMembership, getPlanById } from '@/feature/purchases/membership/selectors';

type Props = {
  planId: string;
  /** Asks guests whether the club may contact them by phone and mail. Members have answered this before. */
  withMarketingPreferences?: boolean;
};

export const usePrivacySettingsSetupForMembership = ({
  planId,
  withMarketingPreferences = false,
}: Props): PrivacySettingsSetup => {
  const plan = useAppSelector((state) => getPlanById(state, planId));
  // The policy text names the club. So use the group's name if the membership has no club name.
  const clubName = useAppSelector((state) => getMembership(state)?.clubName || Group.settings(state)?.groupName);
  const isProspect = useAppSelector(User.isProspectUser);
  const { term = 'None', renewalFrequency } = plan?.renewalInformation ?? {};
  return {
    terms: plan?.agreementTermsDecoded ?? '',
    ...(term !== 'None' && {
      autoRenewal: { frequency: term === 'Auto Renew to Open' ? renewalFrequency : undefined },
    }),
    ...(withMarketingPreferences && isProspect && { marketingPreferences: { clubName } }),
  };
};
