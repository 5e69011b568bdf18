export const programPaths = {
  getUserProgram: 'program/getUserProgram',
  getUserProgramList: 'program/getUserProgramList',
  getUserProgramTrainingPlanList: 'program/getUserProgramTrainingPlanList',
} as const;
