export const onDemandFilter = {
  titles: {
    sort: 'Sort',
    duration: 'Duration',
    equipment: 'Equipment',
  },
};
