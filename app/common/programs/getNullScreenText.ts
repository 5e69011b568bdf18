import { strings } from '@/core/strings/strings';

/** The text for a program without phases, or a phase without workouts. */
export const getNullScreenText = (
  isTrainer: boolean,
  isCustom: boolean,
  kind: 'phase' | 'workouts',
  filtersCount: number,
): { title: string; description?: string } => {
  const { noTrainingPlan, noWorkoutsAdded, noWorkoutsFound } = strings.trainingPlanStrings.nullScreen;
  if (filtersCount) return noWorkoutsFound;
  if (!isTrainer) return noTrainingPlan.client;
  const { trainer } = kind === 'phase' ? noTrainingPlan : noWorkoutsAdded;
  return isCustom ? trainer.custom : trainer.fromProgram;
};
