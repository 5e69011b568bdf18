import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { strings } from '@/core/strings/strings';
import { DueRow } from '@/feature/purchases/membership/components/plans/DueRow';
import type { PlanSchedulePayment } from '@/feature/purchases/membership/types';
import { parseDate } from '@/feature/purchases/paymentInfo/history';

const { due, firstDue, payments } = strings.convertProspect;

/** A recurring payment of a new member: its amount, the number of payments, and the date of the first payment. */
export const SchedulePayments = ({ schedulePayment }: { schedulePayment: PlanSchedulePayment }) => {
  const { numberOfPayments, profitCenter, scheduleAmount, scheduleDueDate } = schedulePayment;
  const { allowTotalRedesign } = useFeatureFlags();
  return (
    <DueRow
      amount={scheduleAmount}
      footnote={`${allowTotalRedesign ? firstDue : due} ${parseDate(scheduleDueDate)}`}
      name={profitCenter}
      note={numberOfPayments ? `${numberOfPayments} ${payments}` : undefined}
    />
  );
};
