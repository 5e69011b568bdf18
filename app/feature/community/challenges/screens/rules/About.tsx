import { StyleSheet, View } from 'react-native';
import { getDateMoment, getFormattedDateOnly } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { colorTable } from '@/common/theme/colorTable';
import { getToday } from '@/common/today/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { Note } from '@/feature/community/challenges/screens/rules/Note';
import { ProgressBar } from '@/feature/community/challenges/screens/rules/ProgressBar';
import { Rules } from '@/feature/community/challenges/screens/rules/Rules';
import { describeTimeLeft } from '@/feature/community/challenges/timeLeft';
import { type ChallengeRecord, ChallengeStatus, ChallengeType } from '@/feature/community/challenges/types';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { dashboardTile, rulesAndSettings: texts } = strings.groupChallenges;

/** Shows how much of the challenge's time has passed. The dates are in the device's time zone. */
const Duration = ({ startDate, endDate, challengeStatus }: ChallengeRecord) => {
  // Renders again at midnight, when the number of remaining days changes.
  useAppSelector(getToday);
  if (!startDate || !endDate) return null;
  const [start, end] = [startDate, endDate].map((date) => getDateMoment(date, true));
  const passed = challengeStatus === ChallengeStatus.completed ? 1 : dayjs().diff(start) / end.diff(start);
  const describe = () => {
    if (challengeStatus === ChallengeStatus.completed) return dashboardTile.completed;
    if (challengeStatus === ChallengeStatus.notStarted) return dashboardTile.scheduled(getFormattedDateOnly(start));
    return describeTimeLeft(endDate);
  };
  return (
    <>
      <AnimatedLabel style={styles.dates}>{[start, end].map(getFormattedDateOnly).join(' – ')}</AnimatedLabel>
      <ProgressBar progress={Math.min(Math.max(passed, 0), 1)} />
      <AnimatedLabel style={styles.dates}>{describe()}</AnimatedLabel>
    </>
  );
};

const Headline = ({ text }: { text: string }) => (
  <AnimatedLabel accessibilityRole="header" style={styles.headline}>
    {text}
  </AnimatedLabel>
);

/** Describes a challenge: its text, its dates and what earns points. */
export const About = (challenge: ChallengeRecord) => {
  const { challengeName, challengeType, description } = challenge;
  const rules = challenge.rules ?? {};
  const isLeaderBoard = challengeType === ChallengeType.leaderBoard;
  return (
    <View style={styles.page}>
      <View style={styles.top}>
        <AnimatedLabel style={styles.title}>{challengeName}</AnimatedLabel>
        <Duration {...challenge} />
      </View>
      {!!description && (
        <>
          <Headline text={texts.about} />
          <AnimatedLabel style={styles.description}>{description}</AnimatedLabel>
        </>
      )}
      <Rules rules={rules} />
      {(isLeaderBoard || !!rules.completionThreshold) && (
        <>
          <Headline text={isLeaderBoard ? texts.howToWin : texts.howToPass} />
          <Note completionThreshold={rules.completionThreshold} type={challengeType} />
        </>
      )}
    </View>
  );
};

const { dark, gray3 } = colorTable.colors;

const styles = StyleSheet.create({
  page: { padding: 16 },
  top: { alignItems: 'center', gap: 10 },
  title: { color: dark, fontSize: 21, fontWeight: '700', textAlign: 'center' },
  dates: { color: gray3, fontSize: 15 },
  headline: { marginTop: 24, marginBottom: 8, color: dark, fontSize: 19, fontWeight: '700' },
  description: { color: gray3, fontSize: 17, lineHeight: 23 },
});
