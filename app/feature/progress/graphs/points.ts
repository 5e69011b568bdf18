import { dayjs } from '@/common/dates/dayjs';
import { daysBetween } from '@/common/dates/timeHelpers';
import type { GraphPoint } from '@/common/graphs/types';
import type { GraphEntry } from '@/feature/progress/graphs/types';

const DATE_FORMAT = 'D MMM YYYY';

/** Formats the value of a test that is positive or negative. Other values on the axis get no label. */
export const toSign = (value: number) => ({ 0: '-', 1: '+' })[value] ?? '';

/** Converts entries to the chart's points. The chart's first day has x = 1, earlier days have 0 or less. */
export const toPoints = (
  entries: readonly GraphEntry[],
  startDate: string,
  units = '',
  format: (value: number) => string = String,
): GraphPoint[] =>
  entries.map(({ id, date, value }) => ({
    x: daysBetween(startDate, date) + 1,
    y: value,
    marker: { id, date: dayjs(date).format(DATE_FORMAT), units, value: format(value) },
  }));

export const toDiastolicPoints = (entries: readonly GraphEntry[], startDate: string, units: string) =>
  toPoints(
    entries.flatMap(({ diastolic, ...entry }) => (diastolic === undefined ? [] : [{ ...entry, value: diastolic }])),
    startDate,
    units,
  );

/** Formats an entry: "120/80" for a blood pressure, "+" or "-" for a test that is positive or negative. */
export const formatEntry = ({ value, diastolic }: GraphEntry, isSign: boolean) => {
  if (isSign) return toSign(value);
  return diastolic === undefined ? String(value) : `${value}/${diastolic}`;
};

/** Combines the upper and lower values of blood pressures. The lower value can be missing. */
export const joinPressures = (systolic: readonly GraphEntry[], diastolic: readonly GraphEntry[]): GraphEntry[] =>
  systolic.map((entry) => ({ ...entry, diastolic: diastolic.find(({ id }) => id === entry.id)?.value }));

export type ListedEntry<Entry = GraphEntry> = Entry & { dateFormated: string };
type EntrySection<Entry = GraphEntry> = { key: string; title: string; data: ListedEntry<Entry>[] };

/** Groups entries by month, the newest first. */
export const toSections = <Entry extends GraphEntry>(entries: readonly Entry[]) => {
  const sections: EntrySection<Entry>[] = [];
  for (const entry of entries.toReversed()) {
    const day = dayjs(entry.date);
    const key = day.format('YYYY-MM');
    if (sections.at(-1)?.key !== key) sections.push({ key, title: day.format('MMM').toUpperCase(), data: [] });
    sections.at(-1)?.data.push({ ...entry, dateFormated: day.format(DATE_FORMAT) });
  }
  return sections;
};
