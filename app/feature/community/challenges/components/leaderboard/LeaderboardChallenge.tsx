import { StyleSheet, View } from 'react-native';
import { useAppSelector } from '@/core/store/select';
import { InfoBanner } from '@/feature/community/challenges/components/InfoBanner';
import { BarGraph } from '@/feature/community/challenges/components/leaderboard/BarGraph';
import { LeaderbordParticipantList } from '@/feature/community/challenges/components/leaderboard/LeaderbordParticipantList';
import { isChallengeParticipant } from '@/feature/community/challenges/selectors';

/**
 * Shows the first places of a leaderboard above the list of participants. Participants see only the part of the list around
 * them.
 */
export const LeaderboardChallenge = ({ challenge }: { challenge: number }) => (
  <View style={styles.column}>
    <InfoBanner challenge={challenge} position="top" />
    <LeaderbordParticipantList
      challenge={challenge}
      extraHeaderContent={<BarGraph challenge={challenge} />}
      snapshot={useAppSelector(isChallengeParticipant(challenge))}
    />
  </View>
);

const styles = StyleSheet.create({ column: { flex: 1 } });
