import { isTablet } from '@/ui/screen/device';
import { Tabs } from '@/ui/tabs/Tabs';

type Props<Months> = {
  /** In months. Values below 1 are shown as weeks. */
  options: readonly Months[];
  selected: Months;
  handlePressDateFilter: (months: Months) => void;
  disabled?: boolean;
};

/** Returns "3M" on phones and "3 MONTHS" on tablets. */
const titleOf = (months: number) => {
  const [count, unit] = months < 1 ? [months * 4, 'WEEK'] : months < 12 ? [months, 'MONTH'] : [months / 12, 'YEAR'];
  return isTablet() ? `${count} ${unit}${count > 1 ? 'S' : ''}` : `${count}${unit[0]}`;
};

/** Tabs that choose how far back a graph goes. */
export const DateTabFilter = <Months extends number>({
  options,
  selected,
  handlePressDateFilter,
  disabled,
}: Props<Months>) => (
  <Tabs
    data={options.map((value) => ({ title: titleOf(value), value }))}
    disabled={disabled}
    onChange={handlePressDateFilter}
    selected={selected}
  />
);
