import { StyleSheet, View } from 'react-native';
import { getDateMoment, getFormattedDateOnly } from '@/common/dates/dateHelpers';
import { colorTable } from '@/common/theme/colorTable';
import { getToday } from '@/common/today/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { getChallengeDetails } from '@/feature/community/challenges/selectors';
import { describeTimeLeft } from '@/feature/community/challenges/timeLeft';
import { type ChallengeRecord, ChallengeStatus, ChallengeType } from '@/feature/community/challenges/types';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { banner: texts, participantsList } = strings.groupChallenges;

/** Describes when a challenge ends or ended, in the device's time zone. */
const describeEnd = ({ challengeStatus, endDate }: ChallengeRecord) => {
  if (!endDate) return '';
  if (challengeStatus !== ChallengeStatus.completed) return describeTimeLeft(endDate);
  return texts.ended(getFormattedDateOnly(getDateMoment(endDate, true)));
};

const describeStanding = ({ challengeType, challengeParticipant, rules, userCount = 0 }: ChallengeRecord) => {
  const { level, points = 0 } = challengeParticipant ?? {};
  if (challengeType === ChallengeType.leaderBoard)
    return level ? texts.place(level, points) : participantsList.count(userCount);
  const goal = rules?.completionThreshold ?? 0;
  return challengeParticipant ? texts.progress(points, goal) : texts.goal(goal);
};

type Props = { challenge: number; position: 'top' | 'bottom' };

/** Shows the signed-in user's points or place in a challenge, and how much time is left. */
export const InfoBanner = ({ challenge, position }: Props) => {
  const details = useAppSelector(getChallengeDetails(challenge));
  // Renders again at midnight, when the number of remaining days changes.
  useAppSelector(getToday);
  if (!details) return null;
  return (
    <View style={[styles.banner, position === 'top' ? styles.top : styles.bottom]}>
      <AnimatedLabel style={styles.standing}>{describeStanding(details)}</AnimatedLabel>
      <AnimatedLabel style={styles.end}>{describeEnd(details)}</AnimatedLabel>
    </View>
  );
};

const { gray3, gray13, lightGray } = colorTable.colors;

const styles = StyleSheet.create({
  banner: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    columnGap: 12,
    paddingHorizontal: 16,
    paddingVertical: 12,
    backgroundColor: gray13,
  },
  top: { borderBottomWidth: 1, borderColor: lightGray },
  bottom: { borderTopWidth: 1, borderColor: lightGray },
  standing: { fontSize: 15, fontWeight: '600' },
  end: { color: gray3, fontSize: 15 },
});
