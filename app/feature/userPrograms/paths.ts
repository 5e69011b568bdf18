/**
 * Relative request paths for the program list and its training plans.
 */
export const programPaths = {
  getUserProgramList: 'program/getUserProgramList',
  getUserProgramTrainingPlanList: 'program/getUserProgramTrainingPlanList',
} as const;
