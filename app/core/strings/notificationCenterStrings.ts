export const notificationCenterStrings = {
  title: 'Notifications',
  filter: {
    /** Users don't see this text. It is the server's name for the default filter. */
    default: 'all' as const,
    title: 'Show',
    all: 'All notifications',
    unread: 'Unread only',
  },
  filterShort: { all: 'All', unread: 'Unread' },
  markAllRead: 'Mark all as read',
  markRead: 'Mark as read',
  markUnread: 'Mark as unread',
  onlyForClient: 'Only the client can open this.',
  empty: {
    all: { title: 'No notifications yet', text: 'What your team and the app have to tell you will show up here.' },
    unread: { title: 'All caught up', text: 'You have read all of your notifications.' },
    error: { title: 'Notifications could not be loaded', text: 'Check your connection, then pull down to try again.' },
  },
};
