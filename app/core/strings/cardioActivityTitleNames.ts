/** What an activity is called, by the id of its exercise in the exercise library. */
export const cardioActivityTitleNames: Record<number, string> = {
  132: 'Elliptical',
  134: 'Stair climbing',
  135: 'Rowing',
  136: 'Walking',
  137: 'Running',
  243: 'Cycling',
  327: 'General cardio',
  3008: 'Swimming',
  3009: 'Hiking',
  3010: 'Jump rope',
};
