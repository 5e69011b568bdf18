export const customFormPaths = {
  getDailyItem: 'customForm/getDailyItem',
  submit: 'customForm/submit',
  getForms: 'customForm/getForms',
  setDailyItem: 'customForm/setDailyItem',
  deleteDailyItem: 'customForm/deleteDailyItem',
} as const;
