/**
 * Holds the texts for logging water and viewing its history.
 */
export const waterTrackerStrings = {
  title: 'Water intake',
  history: 'History',
  historyTitle: 'Water history',
  noHistory: 'No water logged',
  noHistoryText: 'What is drunk on this day will be listed here.',
  customAmount: 'Other amount',
  chooseAmount: 'Choose an amount',
  edit: (amount: string) => `Change ${amount}`,
  // The time comes first, although the text ends with it: ('08:30', '250 ml') gives 'Delete 250 ml
  // at 08:30'.
  deleteEntry: (time: string, amount: string) => `Delete ${amount} at ${time}`,
  unsavedChanges: {
    title: 'Save changes?',
    subtitle: 'Your water intake has not been saved yet.',
    save: 'Save',
  },
};
