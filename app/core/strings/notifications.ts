/** What stands on notifications that the app shows by itself. */
export const notifications = {
  like: '👍',
  reply: 'Reply',
  replyPlaceholder: 'Message',
  view: 'View',
  replyFailed: {
    title: 'Failed to reply',
    body: 'There was an error while sending your reply. Open the message and try again.',
  },
};
