import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import type { AfterRun } from '@/feature/training/intervalWorkout/types';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { linkOnDark } from '@/ui/buttons/linkColors';
import { XolStyledButton } from '@/ui/buttons/reimagine/XolStyledButton';
import { StyledButton } from '@/ui/buttons/StyledButton';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  /** False if the user ended the interval workout early. */
  isComplete: boolean;
  onChoose: (then: AfterRun) => void;
};

/** Replaces the controls of an interval workout after it has ended. */
export const FinishPanel = ({ isComplete, onChoose }: Props) => {
  const { bottom } = useSafeAreaInsets();
  const { allowTotalRedesign } = useFeatureFlags();
  const Button = allowTotalRedesign ? XolStyledButton : StyledButton;
  const { completeAlert, completeText, enterStats, justComplete } = strings.workoutInterval;
  return (
    <View style={[styles.panel, { paddingBottom: bottom + 16 }]}>
      {isComplete && <AnimatedLabel style={styles.title}>{completeAlert}</AnimatedLabel>}
      <AnimatedLabel style={styles.text}>{completeText}</AnimatedLabel>
      <Button onPress={() => onChoose('enterStats')} text={enterStats} />
      <LinkButton linkColors={linkOnDark} onPress={() => onChoose('justComplete')} text={justComplete} />
    </View>
  );
};

const { white, workoutTimerBackground } = colorTable.colors;

const styles = StyleSheet.create({
  panel: { alignItems: 'center', gap: 12, padding: 16, backgroundColor: workoutTimerBackground },
  title: { fontSize: 24, fontWeight: '700', textAlign: 'center', color: white },
  text: { fontSize: 16, textAlign: 'center', color: white },
});
