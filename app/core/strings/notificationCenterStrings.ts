export const notificationCenterStrings = {
  filter: {
    /** The view that the server lists notifications by, not a text to show. */
    default: 'all' as const,
  },
};
