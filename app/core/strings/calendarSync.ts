/**
 * Holds the wording for syncing with a calendar on the device, and builds the titles of events.
 */
export const calendarSync = {
  actionSheetTitle: 'Pick a calendar to sync to',
  noCalendarsAlert: {
    title: 'No available calendars',
    description: 'Go to your calendar app and create new calendar.',
  },
  syncText: (calendarTitle: string) =>
    `Syncing with ${calendarTitle} might take a few minutes. Meanwhile, you can continue using the app. You can select another calendar when syncing has been done.`,
  // Empty parts are dropped before joining, so "Yoga" without people stays "Yoga" and gets no
  // dangling "with".
  eventTitle: (title: string, people: string) => [title, people].filter(Boolean).join(' with '),
  // `others` excludes the first client; 0 leaves just the first name.
  clients: (first: string, others: number) => (others ? `${first} and ${others} more` : first),
  accessDenied: {
    title: 'Access to your calendar was denied',
    description: 'Please visit the settings page to review your permissions',
  },
  actionStrings: {
    off: 'Turn Off Sync',
    ok: 'OK',
  },
};
