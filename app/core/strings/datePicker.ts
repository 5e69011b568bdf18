/**
 * Holds the date picker's wording. `weekdays` starts on Monday, while `Date.getDay()` counts from
 * Sunday as 0, so a direct lookup would be one day off.
 */
export const datePicker = {
  title: 'Select Date',
  cancel: 'Cancel',
  save: 'Save',
  today: 'Today',
  previousMonth: 'Previous month',
  nextMonth: 'Next month',
  weekdays: ['Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat', 'Sun'],
  alertText: 'Please select a date.',
  alertButton: 'OK',
  disabledAlertTitle: 'Date not available',
  disabledAlertText: 'Please select a different date.',
};
