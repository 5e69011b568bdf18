import { APIFormat, getFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { strings } from '@/core/strings/strings';
import { DueRow } from '@/feature/purchases/membership/components/plans/DueRow';
import type { PlanClubFee } from '@/feature/purchases/membership/types';

const { firstDue, firstDueInNumber, includeTax } = strings.convertProspect;

type Props = {
  clubPayment: PlanClubFee;
  /** Whether a guest is joining. Then a text says that the amount includes tax. */
  isFromConvert?: boolean;
};

/** Clubs send this date as "Apr 19, 2027", unlike all other dates. Returns any other text unchanged. */
const toDate = (text: string) => {
  const day = dayjs(text, ['MMM D, YYYY', APIFormat], true);
  return day.isValid() ? getFormattedDate(day) : text;
};

/** A fee that the club charges in addition to the plan. */
export const ClubPayments = ({ clubPayment: { feeAmount, feeDueDate, feeName }, isFromConvert = false }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const date = toDate(feeDueDate);
  return isFromConvert ? (
    <DueRow
      amount={feeAmount}
      footnote={`${allowTotalRedesign ? firstDueInNumber : firstDue} ${date}`}
      name={feeName}
      note={includeTax}
    />
  ) : (
    <DueRow amount={feeAmount} date={date} name={feeName} />
  );
};
