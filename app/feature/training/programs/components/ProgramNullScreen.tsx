import { strings } from '@/core/strings/strings';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

const { noProgram, noTrainingPlan } = strings.trainingPlanStrings.nullScreen;

/** Shown to clients who have no program. */
export const ProgramNullScreen = () => (
  <NullScreen
    size={NullScreen.Size.Medium}
    text={noTrainingPlan.client.description}
    title={noProgram.title}
    type={NullScreen.Type.Exercise}
  />
);
