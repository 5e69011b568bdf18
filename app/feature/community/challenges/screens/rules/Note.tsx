import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { ChallengeType } from '@/feature/community/challenges/types';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = { type?: ChallengeType; completionThreshold?: number };

/** Explains how a challenge is won or passed. */
export const Note = ({ type, completionThreshold }: Props) =>
  type === ChallengeType.leaderBoard ? (
    <AnimatedLabel style={styles.note}>
      <AnimatedLabel style={styles.bold}>Top 3</AnimatedLabel> places make the final winner’s leaderboard.
    </AnimatedLabel>
  ) : (
    <AnimatedLabel style={styles.note}>
      Everyone who reaches
      <AnimatedLabel style={styles.bold}>{` ${completionThreshold} points`}</AnimatedLabel> will pass the challenge.
    </AnimatedLabel>
  );

const { black, gray3 } = colorTable.colors;

const styles = StyleSheet.create({
  note: { color: gray3, fontSize: 17, lineHeight: 23 },
  bold: { color: black, fontSize: 17, fontWeight: '700' },
});
