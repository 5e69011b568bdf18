/**
 * Labels a picker for a range of dates.
 */
export const rangePicker = {
  title: 'Select Dates',
  cancel: 'Cancel',
  apply: 'Apply',
  reset: 'Reset',
  // 1 gives "1 day", and 0 gives "0 days".
  subheader: (days: number) => `Select up to ${days} ${days === 1 ? 'day' : 'days'}`,
};
