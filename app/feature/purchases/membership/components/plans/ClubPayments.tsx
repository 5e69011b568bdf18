import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { strings } from '@/core/strings/strings';
import { DueRow } from '@/feature/purchases/membership/components/plans/DueRow';
import type { PlanClubFee } from '@/feature/purchases/membership/types';

const { firstDue, firstDueInNumber, includeTax } = strings.convertProspect;

type Props = {
  clubPayment: PlanClubFee;
  /** Newcomers are told of the tax. */
  isFromConvert?: boolean;
};

/** A fee of the club's that comes on top of the plan. */
export const ClubPayments = ({ clubPayment: { feeAmount, feeDueDate, feeName }, isFromConvert = false }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  return isFromConvert ? (
    <DueRow
      amount={feeAmount}
      footnote={`${allowTotalRedesign ? firstDueInNumber : firstDue} ${feeDueDate}`}
      name={feeName}
      note={includeTax}
    />
  ) : (
    <DueRow amount={feeAmount} date={feeDueDate} name={feeName} />
  );
};
