export const messengerReactionView = {
  all: 'All',
};
