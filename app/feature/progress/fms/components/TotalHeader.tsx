import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { SCORE_WIDTH } from '@/feature/progress/fms/components/ExerciseRow';
import { BreakPoint } from '@/ui/screen/screenSize';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { total, raw, final } = strings.fms.header;

/** The total score, and the titles of the columns below it. */
export const TotalHeader = ({ score = '' }: { score?: number | string }) => (
  <View style={styles.band}>
    <View style={styles.row}>
      <AnimatedLabel style={styles.total}>
        {total} <AnimatedLabel style={styles.score}>{score}</AnimatedLabel>
      </AnimatedLabel>
      <AnimatedLabel style={styles.caption}>{raw}</AnimatedLabel>
      <AnimatedLabel style={styles.caption}>{final}</AnimatedLabel>
    </View>
  </View>
);

const { dark, gray3, lightGray4 } = colorTable.colors;

const styles = StyleSheet.create({
  band: { alignItems: 'center', backgroundColor: lightGray4 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    width: '100%',
    maxWidth: BreakPoint.LG,
    height: 44,
    paddingLeft: 16,
  },
  total: { flex: 1, fontSize: 16, color: dark },
  score: { fontWeight: 'bold' },
  caption: { width: SCORE_WIDTH, fontSize: 13, textAlign: 'center', color: gray3 },
});
