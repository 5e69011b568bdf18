export const nutrition = {
  source: {
    fitbit: 'fitbit' as const,
    mFP: 'mFP' as const,
    quillmoor: 'quillmoor' as const,
  },
  name: {
    fitbit: 'Fitbit',
    mFP: 'MyFitnessPal',
    quillmoor: 'Quillmoor',
  },
  autoMessage: {
    fitbit: 'fitbitInstruction' as const,
    mFP: 'mfpInstruction' as const,
  },
  mealPlan: 'MEAL PLAN',
  recipesAndOthers: 'RECIPES / OTHERS',
};
