import * as actions from '@/feature/progress/progressTiles/actions';

/** For each tile: its name in the store, and the actions that store its data and its loading state. */
export const tileActions = {
  steps: {
    key: 'steps',
    save: actions.dashboardProgressSteps,
    setProgress: actions.dashboardStepsProgress,
  },
  sleep: {
    key: 'sleep',
    save: actions.dashboardProgressSleep,
    setProgress: actions.dashboardSleepProgress,
  },
  bodyWeight: {
    key: 'weight',
    save: actions.dashboardProgressWeight,
    setProgress: actions.dashboardBodyWeightProgress,
  },
  bodyFat: {
    key: 'bodyFat',
    save: actions.dashboardProgressBodyFat,
    setProgress: actions.dashboardBodyFatProgress,
  },
  progressPhoto: {
    key: 'photos',
    save: actions.dashboardProgressPhotos,
    setProgress: actions.dashboardPhotosProgress,
  },
  caloricIntake: {
    key: 'calories',
    save: actions.dashboardProgressCalories,
    setProgress: actions.dashboardCaloriesProgress,
  },
  restingHeartRate: {
    key: 'heartRate',
    save: actions.dashboardProgressHeartRate,
    setProgress: actions.dashboardHeartRateProgress,
  },
  bloodPressure: {
    key: 'bloodPressure',
    save: actions.dashboardProgressBloodPressure,
    setProgress: actions.dashboardBloodPressureProgress,
  },
  fmsScore: {
    key: 'fms',
    save: actions.dashboardProgressFMS,
    setProgress: actions.dashboardFmsProgress,
  },
  leanBodyMass: {
    key: 'leanBodyMass',
    save: actions.dashboardProgressLeanBodyMass,
    setProgress: actions.dashboardLeanBodyMassProgress,
  },
  calorieOut: {
    key: 'calorieOut',
    save: actions.dashboardProgressCaloriesOut,
    setProgress: actions.dashboardCaloriesOutProgress,
  },
} as const;
