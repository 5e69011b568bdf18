/*
 * Draws the line of a circuit workout that names it and states its rounds, with the number as a
 * link. The count comes from the parent, and a press only reports back, so the line changes when
 * new `rounds` arrive.
 */
import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { LinkButton } from '@/ui/buttons/reimagine/filled/LinkButton';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { Sp } from '@/ui/text/Typography';

const texts = strings.workoutControls;

/** Shows how many rounds a circuit workout has. A press opens the editor. */
export const Rounds = ({ rounds, onPress }: { rounds: number; onPress: () => void }) => {
  const { allowTotalRedesign } = useFeatureFlags();
  return (
    <View style={[styles.line, allowTotalRedesign ? styles.band : styles.ruled]}>
      <Sp style={styles.word}>{texts.circuitOf}</Sp>
      <LinkButton onPress={onPress} testID={getTestID(TEST_ID.WORKOUT_BUILDER.CIRCUIT_ROUNDS)} variant="sp">
        {texts.rounds(rounds)}
      </LinkButton>
    </View>
  );
};

const { dark, lightGray, lightGray4 } = colorTable.colors;

/**
 * `line` holds the shared layout. Exactly one of `ruled` and `band` is added to it, so the line is
 * set apart by either a border or a background.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 4, minHeight: 48, paddingHorizontal: 16 },
  ruled: { borderBottomWidth: 1, borderBottomColor: lightGray },
  band: { backgroundColor: lightGray4 },
  word: { color: dark },
});
