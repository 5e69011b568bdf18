export const programLibraryPaths = {
  getList: 'program/getList',
  search: 'program/search',
  getTrainingPlanList: 'program/getTrainingPlanList',
} as const;
