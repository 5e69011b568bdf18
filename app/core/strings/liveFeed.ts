export const liveFeed = {
  doingTitle: 'DOING THIS NOW',
  doneTitle: 'DONE THIS',
  showMore: 'SHOW MORE',
};
