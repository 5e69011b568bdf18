import { dayjs } from '@/common/dates/dayjs';
import { strings } from '@/core/strings/strings';
import type { RecurringServiceDetail } from '@/feature/purchases/recurringServices/types';

const { none, session, sessions, yes } = strings.recurringServiceStrings;

type Amount = number | string | null;

/** Reads an amount in dollars, which the server sends as 25, "25.00" or "$1,200.00". Any other text counts as 0. */
export const toSafeNumber = (amount?: Amount) => {
  const dollars = Number(String(amount ?? '').replace(/[$,]/g, ''));
  return Number.isFinite(dollars) ? dollars : 0;
};
export const isPositiveAmount = (amount?: Amount) => toSafeNumber(amount) > 0;

/** `undefined` if the server doesn't say. */
export const isRenewed = ({ autoRenew }: RecurringServiceDetail = {}) =>
  autoRenew === undefined ? undefined : autoRenew === 'true';
export const getAutoRenewText = (isOn?: boolean) => (isOn === undefined ? '' : isOn ? yes : none);

/** "1 Session", "8 Sessions" */
export const getSessionLabel = (quantity: Amount = '') => {
  const count = Number(quantity);
  return Number.isFinite(count) ? `${count} ${count === 1 ? session : sessions}` : '';
};

/** Formats "2026-03-07" as "03/07/2026". Returns an empty text for an invalid date. */
export const formatDateString = (date?: string | null) => {
  const day = dayjs(date ?? '', 'YYYY-MM-DD', true);
  return day.isValid() ? day.format('MM/DD/YYYY') : '';
};
