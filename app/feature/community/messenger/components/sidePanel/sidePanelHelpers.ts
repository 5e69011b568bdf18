const counted = (count: number, unit: string) => `${count} ${unit}${count === 1 ? '' : 's'}`;
/** How long a program goes: in days below a week, else in whole weeks. */
export const getWeeksLabel = (days = 0) => {
  if (!days) return '';
  return days < 7 ? counted(days, 'day') : counted(Math.round(days / 7), 'week');
};
