/**
 * Holds the wording of the switch that fills a workout with stats from earlier ones. Turning it on
 * and turning it off each have a question warning that entered stats will be deleted, so both
 * offer a cancel button. The two purely informative alerts have no `cancelText`, and code that
 * shows all four must allow for that.
 */
export const autoFillWorkoutStat = {
  title: 'Auto fill stats',
  help: 'What is auto fill?',
  toolTipAlert: {
    title: 'Auto fill stats',
    message:
      'Auto fill past exercise stats for this workout. Edited stats will be saved for the next set. Blank fields mean there are no previous stats recorded. If the toggle is disabled, no past stats exist for this workout.',
    confirmText: 'OK',
  },
  turnOffAlert: {
    title: 'Are you sure you want to turn off auto fill stats?',
    message: 'Once you turn it off all your edited stats will be deleted.',
    confirmText: 'Turn off',
    cancelText: 'Cancel',
  },
  turnOnAlert: {
    title: 'Are you sure you want to turn on auto fill?',
    message:
      'Any pre-entered stats from today’s workout will be deleted and then auto filled with past exercise stats.',
    confirmText: 'Turn on',
    cancelText: 'Cancel',
  },
  disabledToggleAlert: {
    title: '',
    message: 'Not available without previous stats.',
    confirmText: 'OK',
  },
};
