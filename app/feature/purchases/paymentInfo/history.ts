import { APIDateTimeFormat, type DateValue, getFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { strings } from '@/core/strings/strings';
import type {
  HeaderDropdownEntry,
  PaymentHistory,
  PaymentHistoryWindow,
  SecondaryMembers,
} from '@/feature/purchases/paymentInfo/types';

const { primary, primaryMember } = strings.paymentInfoXOL;

/** A club's dates are days, whatever time of day is written behind them. */
export const parseDate = (date?: string) => (date ? getFormattedDate(date.slice(0, 10)) : '');

/** The days to ask for: from now back, or from where the last request ended. Two requests after each other share two days. */
export const getPaginationPaymentHistoryRange = (base?: DateValue): PaymentHistoryWindow => {
  const day = dayjs(base);
  return {
    startDate: day.subtract(170, 'day').startOf('day').format(APIDateTimeFormat),
    endDate: day.add(1, 'day').endOf('day').format(APIDateTimeFormat),
  };
};

/**
 * One request's days begin before the other's end, so what was paid then comes twice. Payments carry no ids, and two equal
 * ones may both be real: each that is there takes one equal new one away.
 */
export const withoutHeld = <Entry>(held: readonly Entry[] = [], added: readonly Entry[] = []) => {
  const known = new Map<string, number>();
  const nameOf = (entry: Entry) => JSON.stringify(Object.entries(entry as object).sort());
  for (const name of held.map(nameOf)) known.set(name, 1 + (known.get(name) ?? 0));
  return added.filter((entry) => {
    const name = nameOf(entry);
    const count = known.get(name);
    if (count) known.set(name, count - 1);
    return !count;
  });
};

/**
 * The latest payments anew, and those from before their days as they were: whoever has read on to them is still there. A list that
 * was loaded before all of these days would leave out what was paid in between.
 */
export const withOlder = <Entry extends { date: string }>(
  latest: PaymentHistory<Entry>,
  held?: PaymentHistory<Entry>,
): PaymentHistory<Entry> => {
  const firstDay = latest.startDate.slice(0, 10);
  const older = held?.data.filter(({ date }) => date.slice(0, 10) < firstDay) ?? [];
  const isReached = older.length < (held?.data.length ?? 0);
  return held && older.length && isReached ? { ...held, data: [...latest.data, ...older] } : latest;
};

/** Whose purchases can be shown: the user's own, then those of everyone else on the account. */
export const getHeaderDropdownData = (
  { members }: SecondaryMembers,
  firstName = '',
  lastName = '',
): HeaderDropdownEntry[] => [
  { text: `${firstName} ${lastName}`, value: primary, key: primary, description: primaryMember, firstName, lastName },
  ...members.map(({ memberId, firstName: first = '', lastName: last = '' }) => ({
    text: `${first} ${last}`,
    value: memberId,
    key: memberId,
    firstName: first,
    lastName: last,
  })),
];
