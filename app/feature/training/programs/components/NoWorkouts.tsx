import type { ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { getNullScreenText } from '@/common/programs/getNullScreenText';
import type { UserProgram } from '@/common/programs/types';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { addNewPhase } from '@/feature/training/programs/actions';
import { ProgramFailure } from '@/feature/training/programs/components/ProgramFailure';
import type { useProgram } from '@/feature/training/programs/useProgram';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { TextNullScreen } from '@/ui/nullScreen/TextNullScreen';

type Props = Pick<ReturnType<typeof useProgram>, 'content' | 'filtersCount' | 'isTrainer' | 'phase'> & {
  program: UserProgram;
};

/** Shown in a program's section instead of workouts: a loading indicator, an error, or why there are no workouts. */
export const NoWorkouts = ({ program, content, filtersCount, isTrainer, phase }: Props) => {
  const dispatch = useDispatch();
  const { barColor } = useTheme().progressBar;
  const isCustom = !program.userProgramID;
  const { title, description } = getNullScreenText(isTrainer, isCustom, phase ? 'workouts' : 'phase', filtersCount);
  const draw = (): ReactNode => {
    if (content === 'loading') return <ActivityIndicator color={barColor} size="large" />;
    if (content === 'failed') return <ProgramFailure size={NullScreen.Size.Medium} />;
    if (filtersCount) return <TextNullScreen size={TextNullScreen.Size.Medium} title={title} />;
    const texts = { size: NullScreen.Size.Medium, text: description, title };
    if (phase) return <NullScreen {...texts} type={NullScreen.Type.Exercise} />;
    const canAdd = isTrainer && isCustom;
    return (
      <NullScreen
        {...texts}
        onRetry={canAdd ? () => dispatch(addNewPhase()) : undefined}
        retryText={strings.trainingPlanStrings.nullScreen.noTrainingPlan.cta}
        type={NullScreen.Type.Plans}
      />
    );
  };
  return <View style={styles.place}>{draw()}</View>;
};

const styles = StyleSheet.create({ place: { minHeight: 130, justifyContent: 'center', paddingVertical: 16 } });
