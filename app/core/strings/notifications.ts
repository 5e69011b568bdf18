/** What stands on notifications that the app shows by itself. */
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
