import { strings } from '@/core/strings/strings';
import type { FreezeFrequency } from '@/feature/purchases/membership/types';
import { parseDate } from '@/feature/purchases/paymentInfo/history';

const texts = strings.membership.freeze;

const units = {
  weeks: { title: texts.numOfWeeks, toText: texts.weeksToFreeze },
  months: { title: texts.numOfMonths, toText: texts.monthsToFreeze },
  years: { title: texts.numOfYears, toText: texts.yearsToFreeze },
};
type Billing = { period: string; unit: keyof typeof units; length: number };
const billings: Record<FreezeFrequency, Billing> = {
  Weekly: { period: texts.weekly, unit: 'weeks', length: 1 },
  BiWeekly: { period: texts.biweekly, unit: 'weeks', length: 2 },
  Monthly: { period: texts.monthly, unit: 'months', length: 1 },
  Quarterly: { period: texts.quarterly, unit: 'months', length: 3 },
  SemiAnnually: { period: texts.semiannually, unit: 'months', length: 6 },
  Annually: { period: texts.annually, unit: 'years', length: 1 },
};
/** The units for a billing frequency. If it is unknown, durations are in weeks. */
const billingOf = (frequency?: string) =>
  billings[frequency as FreezeFrequency] ?? ({ period: texts.monthly, unit: 'weeks', length: 1 } satisfies Billing);

/** "monthly" */
export const billingPeriod = (frequency?: string) => billingOf(frequency).period;
/** The title for the duration, such as "Number of months". Its unit depends on how often the member pays. */
export const actionSheetDurationTitle = (frequency?: string) => units[billingOf(frequency).unit].title;
/** Converts a number of billing periods to the unit of this title: two quarters are 6 months. */
export const numberOfSteps = (count: number, frequency?: string) => count * billingOf(frequency).length;
/** "6 months" */
export const freezeDurationSteps = (count: number, frequency?: string) =>
  units[billingOf(frequency).unit].toText(numberOfSteps(count, frequency));

export const formatFreezeDate = parseDate;
/** "$1,010.00" as 1010 */
export const parseFreezeFee = (fee: string | number = 0) => Number(String(fee).replace(/[^\d.]/g, '')) || 0;
