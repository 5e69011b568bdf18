import { dayjs } from '@/common/dates/dayjs';
import { RepeatKind, type RepeatOption } from '@/feature/schedule/calendar/types';

export type RepeatChoice = {
  id: number;
  title: string;
  shortTitle?: string;
  /** The options that this kind of repeat has. */
  rel?: readonly RepeatOption[];
};

/** An option of a repeat. */
export type RepeatDescriptor = { ownKey: RepeatOption; title: string; multiple?: boolean } & (
  | { data: readonly RepeatChoice[]; dependentFrom?: undefined }
  /**
   * The choices depend on the value of another option, `dependentFrom`. `data` has a list of choices for each of its values.
   */
  | { data: Record<number, readonly RepeatChoice[]>; dependentFrom: RepeatOption }
);

const choices = (count: number, title: (id: number) => string) =>
  Array.from({ length: count }, (_, id) => ({ id, title: title(id) }));

const weekdays = ['Sunday', 'Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday'];
const inTurns = choices(4, (id) => (id ? `${id + 1} weeks` : 'Week'));
const daysOfMonth = choices(31, (id) => dayjs(new Date(2000, 0, id + 1)).format('Do'));
const weekdaysOfMonth = choices(14, (id) => `${id < 7 ? 'First' : 'Last'} ${weekdays[id % 7]}`);

const { Never, Weekly, MonthlyOnDay, MonthlyOnWeekday } = RepeatKind;

/**
 * The options of a repeat, in the order in which they are shown. `RepeatOptionsRecord` stores the ids of the selected choices.
 */
export const RepeatOptions = {
  repeat: {
    ownKey: 'repeat',
    title: 'Repeat',
    data: [
      { id: Never, title: 'Never', rel: [] },
      { id: Weekly, title: 'Weekly', rel: ['every', 'repeatOn', 'repeatFor'] },
      { id: MonthlyOnDay, title: 'Monthly on a date', rel: ['every', 'forNext'] },
      { id: MonthlyOnWeekday, title: 'Monthly on a weekday', rel: ['every', 'forNext'] },
    ],
  },
  every: {
    ownKey: 'every',
    title: 'Every',
    dependentFrom: 'repeat',
    data: { [Weekly]: inTurns, [MonthlyOnDay]: daysOfMonth, [MonthlyOnWeekday]: weekdaysOfMonth },
  },
  repeatOn: {
    ownKey: 'repeatOn',
    title: 'Repeat on',
    multiple: true,
    // Weeks begin on Monday, as in the calendar above these options.
    data: [1, 2, 3, 4, 5, 6, 0].map((id) => ({ id, title: weekdays[id], shortTitle: weekdays[id].slice(0, 3) })),
  },
  repeatFor: {
    ownKey: 'repeatFor',
    title: 'For the next',
    data: choices(12, (id) => (id ? `${id + 1} weeks` : 'Week')),
  },
  forNext: { ownKey: 'forNext', title: 'For the next', data: choices(11, (id) => `${id + 2} months`) },
} satisfies { [Key in RepeatOption]: RepeatDescriptor & { ownKey: Key } };
