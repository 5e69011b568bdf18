import { View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { CurrencyCodes, formatCurrency } from '@/common/money/money';
import type { ScreenProps } from '@/common/navigation/types';
import { showInfo } from '@/core/requests/actions';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { selfFreezeMembership } from '@/feature/purchases/membership/actions';
import { DetailsItem } from '@/feature/purchases/membership/components/leave/DetailsItem';
import { MembershipPlanInfo } from '@/feature/purchases/membership/components/leave/MembershipPlanInfo';
import { MembershipFrame } from '@/feature/purchases/membership/components/MembershipFrame';
import {
  actionSheetDurationTitle,
  formatFreezeDate,
  freezeDurationSteps,
  numberOfSteps,
  parseFreezeFee,
} from '@/feature/purchases/membership/freeze';
import {
  getMembership,
  selfFreezeConfirmationDetails,
  selfFreezeDetails,
} from '@/feature/purchases/membership/selectors';
import { FreezeType } from '@/feature/purchases/membership/types';
import { currencies } from '@/feature/purchases/paymentInfo/selectors';
import { buttonIcons } from '@/ui/buttons/images';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { SectionTitle } from '@/ui/text/SectionTitle';

const { freeze: texts, moreMenu } = strings.membership;

/** Shows the dates and the fee of a freeze before the member confirms it. */
export const SelfFreezeConfirmationScreen = ({
  route: { params },
}: ScreenProps<'SelfFreezeConfirmationScreen' | 'SelfFreezeConfirmationScreenReimagine'>) => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const membership = useAppSelector(getMembership);
  const details = useAppSelector(selfFreezeDetails);
  const confirmation = useAppSelector(selfFreezeConfirmationDetails);
  const known = useAppSelector(currencies);
  if (!details || !confirmation) return null;

  const { duration } = params;
  const reason = 'reason' in params ? params.reason.name : params.name;
  const count = Number.parseInt(duration, 10);
  const { freezeType, paymentFrequency } = details;
  const isBilling = freezeType === FreezeType.Billing;
  const freeze = () => {
    dispatch(selfFreezeMembership(reason, duration));
    dispatch(
      qlUsageThrowEvent(
        EVENT_ACTION.XOL_FREEZE_MEMBERSHIP_CONFIRMATION,
        isBilling ? { numberOfInvoices: count } : { freezePeriod: freezeDurationSteps(count, paymentFrequency) },
      ),
    );
  };
  return (
    <MembershipFrame
      button={{ text: texts.confirmFreeze, onPress: freeze, testID: TEST_ID.MEMBERSHIP.FREEZE }}
      title={moreMenu.freeze}
    >
      {membership && <MembershipPlanInfo details={details} membership={membership} />}
      <View>
        {!allowTotalRedesign && <SectionTitle>{texts.summary}</SectionTitle>}
        <DetailsItem label={allowTotalRedesign ? texts.reasonForFreezing : texts.reason} text={reason} />
        <DetailsItem label={texts.startDate} text={formatFreezeDate(confirmation.startDate)} />
        <DetailsItem label={texts.endDate} text={formatFreezeDate(confirmation.endDate)} />
        {isBilling && (
          <>
            <DetailsItem
              label={actionSheetDurationTitle(paymentFrequency)}
              text={String(numberOfSteps(count, paymentFrequency))}
            />
            <DetailsItem label={texts.numberOfInvoicesToFreeze} text={duration} />
            <DetailsItem
              info={{
                icon: allowTotalRedesign ? buttonIcons.warning : buttonIcons.question,
                title: texts.noticeTitle,
                onPress: () => dispatch(showInfo(texts.noticeTitle, texts.noticeBody)),
              }}
              label={allowTotalRedesign ? texts.freezingPeriodFees : texts.recurringFreezeFee}
              text={formatCurrency(known, parseFreezeFee(confirmation.freezeFee), CurrencyCodes.usd)}
            />
          </>
        )}
      </View>
    </MembershipFrame>
  );
};
