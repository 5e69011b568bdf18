import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { BarShape } from '@/feature/community/challenges/components/leaderboard/BarShape';
import { Leaders } from '@/feature/community/challenges/components/leaderboard/Leaders';
import {
  getChallengeOverviewLevel,
  getChallengeOverviewTotalParticipants,
} from '@/feature/community/challenges/selectors';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** The look of the bar for each place. The height depends only on the place, not on the points. */
const looks = {
  1: { height: 190, opacity: 1 },
  2: { height: 160, opacity: 0.8 },
  3: { height: 130, opacity: 0.6 },
  4: { height: 100, opacity: 0.4 },
};

type Props = { challenge: number; level: keyof typeof looks; width: number };

/** The bar of one of the first places, with the participants who share this place. */
export const Bar = ({ challenge, level, width }: Props) => {
  const color = useTheme().graph.data.line.color ?? colorTable.colors.lightBlue;
  const overview = useAppSelector(getChallengeOverviewLevel(challenge, `level${level}`));
  const total = useAppSelector(getChallengeOverviewTotalParticipants(challenge));
  const { height, opacity } = looks[level];
  const points = overview?.participants[0]?.points;
  return (
    <View style={[styles.bar, { width }]}>
      <Leaders
        levelParticipantCount={overview?.participantCount}
        levelParticipants={overview?.participants ?? []}
        totalParticipants={total}
      />
      <BarShape color={color} height={height} opacity={opacity} width={width} />
      <View style={[styles.label, { bottom: height / 2 - 47 }]}>
        <AnimatedLabel style={[styles.place, { color }]}>{level}</AnimatedLabel>
        {Boolean(points) && (
          <AnimatedLabel numberOfLines={1} style={styles.points}>
            {`${points} ${strings.groupChallenges.leaderboardOverview.pointsShort}`}
          </AnimatedLabel>
        )}
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  bar: { flexShrink: 0, alignItems: 'center' },
  label: { position: 'absolute', left: 0, right: 0, alignItems: 'center' },
  place: { fontSize: 47, lineHeight: 56, fontWeight: '800' },
  points: { color: 'black', fontSize: 16, fontWeight: 'bold' },
});
