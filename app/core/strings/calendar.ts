/**
 * Holds the wording of calendar entries: what a planned item invites the user to do, and short
 * summaries of results and targets.
 */
export const calendar = {
  /** The descriptions of planned items, by the item's type. */
  planned: {
    workoutRegular: 'Tap to see the exercises.',
    workoutInterval: 'Tap to see the exercises.',
    workoutCircuit: 'Tap to see the exercises.',
    workoutVideo: 'Tap to watch the workout.',
    cardio: 'No target set',
    customForm: 'Tap to fill in your check-in.',
  },
  completed: 'Completed.',
  // Four plain numbers in a fixed order, shown without rounding: 2000, 150, 200, 70 gives "2000
  // Cals, Protein 150g, Carbs 200g, Fat 70g".
  nutrition: (calories: number, protein: number, carbs: number, fat: number) =>
    `${calories} Cals, Protein ${protein}g, Carbs ${carbs}g, Fat ${fat}g`,
  inZone: (target: string, zone: number) => `${target} in HR Zone ${zone}`,
  rpe: (rpe: number) => `${rpe}/10`,
  attendees: (first: string, others: number) => `${first}, ${others} other clients`,
  program: 'From a training program',
  addOn: (day: string) => `Add to ${day}`,
  // Takes the number of days, not a date: 1 gives "this day", 3 gives "these days".
  alreadyThere: (days: number) => `Already scheduled for ${days > 1 ? 'these days' : 'this day'}.`,
  complete: 'Complete',
  delete: 'Delete',
};
