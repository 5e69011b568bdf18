export const customFormPaths = {
  setDailyItem: 'customForm/setDailyItem',
  deleteDailyItem: 'customForm/deleteDailyItem',
} as const;
