import { APIDateTimeFormat, type DateValue, getFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { getServerTime } from '@/core/server/serverClock';
import { strings } from '@/core/strings/strings';
import type {
  HeaderDropdownEntry,
  PaymentHistory,
  PaymentHistoryWindow,
  SecondaryMembers,
} from '@/feature/purchases/paymentInfo/types';

const { primary, primaryMember } = strings.paymentInfoXOL;

/** Formats a date from the club. Removes the time first, because a conversion to the user's time zone could change the day. */
export const parseDate = (date?: string) => (date ? getFormattedDate(date.slice(0, 10)) : '');

/**
 * The period for the next request for payments. `base` is the start of the previous period, where the new one ends. Without
 * `base`, the period ends now. The periods overlap by two days.
 */
export const getPaginationPaymentHistoryRange = (base?: DateValue): PaymentHistoryWindow => {
  const day = dayjs(base ?? getServerTime());
  return {
    startDate: day.subtract(170, 'day').startOf('day').format(APIDateTimeFormat),
    endDate: day.add(1, 'day').endOf('day').format(APIDateTimeFormat),
  };
};

/**
 * Removes payments from `added` that are already in `held`, because the periods of two requests overlap. Payments have no ids,
 * and a member may really have made two equal payments. So if `held` has one of them, only one is removed.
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
 * Adds the older payments that were loaded before to the reloaded latest ones. Drops the older ones if payments may be missing
 * between the two lists.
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

/** The members whose purchases can be shown: the current user, then all others on the account. */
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
