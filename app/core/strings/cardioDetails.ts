/**
 * Holds the headings and empty states for an activity's results. The line breaks in
 * `noStatsDescription` are fixed, so rewording it means placing them again.
 */
export const cardioDetails = {
  bestStatsText: 'Personal Best To Beat',
  pastStats: 'Past Results',
  noRecords: 'No record set yet.',
  noStats: 'No stats to show yet.',
  noStatsDescription:
    'Start tracking your workouts so we \ncan start recording your personal\nbests, and so you can try to beat \nthem to improve.',
};
