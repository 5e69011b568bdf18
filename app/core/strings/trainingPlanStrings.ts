/**
 * Holds the texts of training phases and their workouts: empty screens, the phase form, errors and
 * counted phrases. In `noTrainingPlan` and `noWorkoutsAdded` the text depends first on the reader,
 * `trainer` or `client`. The trainer's part is divided again into `fromProgram` and `custom`,
 * while the client's part is a single text, so code that reads them must choose the reader first.
 * Of the overlap messages, the one for the start date tells the user what to change, but the one
 * for the end date is a question that needs an answer.
 */
export const trainingPlanStrings = {
  nullScreen: {
    noTrainingPlan: {
      trainer: {
        fromProgram: {
          title: 'No training phase set up yet',
          description: 'Go to Master Program. Any edit to master will be changed for everyone subscribed to it.',
        },
        custom: {
          title: 'No training phases set up yet',
          description: 'Add a training phase for this client and see progress towards their fitness goals.',
        },
      },
      client: {
        title: 'No workouts set up yet',
        description: 'Once your trainer sets up workouts you will be able to see them here.',
      },
      cta: '+ Add Training Phase',
    },
    noProgram: {
      title: 'There is no active training content.',
    },
    noWorkoutsAdded: {
      trainer: {
        fromProgram: {
          title: 'Workouts have not been set up',
          description:
            'Edit the master program to add in workouts. Any edits made to the master program will change for everyone subscribed.',
        },
        custom: {
          title: 'Workouts have not been set up',
          description:
            'Edit the master program to add in workouts. Any edits made to the master program will change for everyone subscribed.',
        },
      },
      client: {
        title: 'No workouts set up yet',
        description: 'Contact your trainers to give you some workouts to perform.',
      },
      cta: '+ Add Workout',
    },
    noWorkoutsFound: {
      title: 'No workouts found.\n Change your filters and try again.',
    },
  },
  headerTitle: 'TRAINING PROGRAM',
  headerTitleUpcoming: 'UPCOMING TRAINING PROGRAM',
  onDemandWorkout: 'Workouts',
  durationOngoing: 'Ongoing (no start/end dates)',
  errorUnableToAdd: 'Unable to add training phase.',
  errorUnableToSave: 'Unable to save training phase.',
  // Inserts the end date unchanged, so it has to be formatted for display beforehand.
  extendedBefore: (end: string) => `The phase has been extended already. It ends on ${end} now.`,
  errorUnableToDelete: 'Unable to delete training phase.',
  startDateOverlapTitle: 'Start Date Overlaps Previous Phase.',
  startDateOverlapMessage: 'Change the start date or shorten previous phase.',
  duplicateNameMessage: 'Program contains a training phase with this name, please use another.',
  endDateOverlapTitle: 'End Date Overlaps Next Phase.',
  endDateOverlapMessage: 'Automatically push back subsequent training phases?',
  instructionsPlaceHolder:
    'Add instructions for your clients on how to follow this training phase or share details like its main focus, goals, or what it includes.',
  instructionsTitle: 'Instructions',
  editPlanTitle: 'Phase',
  addNewPlanTitle: 'Add New Phase',
  givePlanName: 'Please give the training phase a name.',
  errorDateRange: "Training phase start date can't be bigger than the end date.",
  nameTitle: 'Name',
  startDateTitle: 'Start date',
  endDateTitle: 'End date',
  durationTitle: 'Duration',
  datesTitle: 'Schedule',
  planTypes: { dated: 'Start and end dates', ongoing: 'Ongoing' },
  specificDate: 'Until the end date',
  // Only exactly 1 is singular: 1 gives '1 week', while 0 gives '0 weeks' and 6 gives '6 weeks'.
  weeks: (count: number) => `${count} week${count === 1 ? '' : 's'}`,
  // Follows the same rule as `weeks`, so both units can be swapped in a duration without further
  // checks.
  months: (count: number) => `${count} month${count === 1 ? '' : 's'}`,
  // Adds the suffix each time, so copying 'Base (copy)' gives 'Base (copy) (copy)'. It doesn't
  // check whether the name is taken.
  copyName: (name: string) => `${name} (copy)`,
  // An empty workout reads '0 exercises', because zero takes the plural.
  exerciseCount: (count: number) => `${count} exercise${count === 1 ? '' : 's'}`,
  addNewWorkout: '+ ADD NEW WORKOUT',
  import: 'IMPORT',
  filter: 'Filter workouts',
  linked: 'Linked to the master program',
};
