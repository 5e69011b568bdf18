const counted = (count: number, unit: string) => `${count} ${unit}${count === 1 ? '' : 's'}`;
/** Formats the length of a program: in days if it is shorter than a week, otherwise in whole weeks. */
export const getWeeksLabel = (days = 0) => {
  if (!days) return '';
  return days < 7 ? counted(days, 'day') : counted(Math.round(days / 7), 'week');
};
