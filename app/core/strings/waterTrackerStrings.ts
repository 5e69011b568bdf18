export const waterTrackerStrings = {
  unsavedChanges: {
    title: 'Save changes?',
    subtitle: 'Your water intake has not been saved yet.',
    save: 'Save',
  },
};
