export const liveFeed = {
  doingTitle: 'DOING THIS NOW',
  doneTitle: 'DONE THIS',
  showMore: 'SHOW MORE',
  title: 'Live feed',
  doing: 'doing this now',
  done: 'done',
  beFirst: 'Be the first to do this workout!',
  nobody: 'Nobody has started this workout yet',
};
