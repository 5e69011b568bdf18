/*
 * Turns a scheduled payment into a `DueRow`, with the profit center as its name and the due date
 * passed through `parseDate` first.
 */
import { DueRow } from '@/feature/purchases/membership/components/plans/DueRow';
import type { PlanSchedulePayment } from '@/feature/purchases/membership/types';
import { parseDate } from '@/feature/purchases/paymentInfo/history';

type Props = { schedulePayment: PlanSchedulePayment };

/** A recurring payment of a plan. */
export const SchedulePayments = ({ schedulePayment: { profitCenter, scheduleAmount, scheduleDueDate } }: Props) => (
  <DueRow amount={scheduleAmount} date={parseDate(scheduleDueDate)} name={profitCenter} />
);
