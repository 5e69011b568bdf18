/** The texts of notifications that the app creates itself. */
export const notifications = {
  like: '👍',
  reply: 'Reply',
  replyPlaceholder: 'Message',
  view: 'View',
  replyFailed: {
    title: 'Reply not confirmed',
    body: 'Open the conversation to see whether it was sent.',
  },
};
