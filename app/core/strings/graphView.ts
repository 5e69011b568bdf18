export const graphView = {
  graphNullTitle: 'No data yet',
  graphNullText: 'Once there are stats for this period you will see them here.',
};
