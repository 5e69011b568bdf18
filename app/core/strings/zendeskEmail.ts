/**
 * Holds the texts of the form for reporting a bug.
 */
export const zendeskEmail = {
  noteTitle: 'Report a Bug',
  notePlaceholder: 'Please describe what happened and what you were doing at the time.',
};
