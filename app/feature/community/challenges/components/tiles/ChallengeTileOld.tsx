import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { ChallengeTileImage } from '@/feature/community/challenges/components/tiles/ChallengeTileImage';
import { getTileStatus } from '@/feature/community/challenges/components/tiles/getTileStatus';
import { challengeImages } from '@/feature/community/challenges/images';
import { type ChallengeRecord, ChallengeRole, ChallengeType } from '@/feature/community/challenges/types';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const Standing = ({ singedInRole, userCount = 0, challengeType, challengeParticipant, rules }: ChallengeRecord) => {
  if (singedInRole !== ChallengeRole.challengeParticipant) {
    return (
      <View style={styles.row}>
        <Image source={challengeImages.users} style={styles.users} />
        <AnimatedLabel style={styles.value}>{userCount}</AnimatedLabel>
      </View>
    );
  }
  if (challengeType === ChallengeType.leaderBoard) {
    return <AnimatedLabel style={styles.value}>{`# ${challengeParticipant?.level ?? 0}`}</AnimatedLabel>;
  }
  return (
    <AnimatedLabel style={styles.value}>
      {challengeParticipant?.points ?? 0}
      <AnimatedLabel style={styles.slash}>/</AnimatedLabel>
      {rules?.completionThreshold ?? 0}
      <AnimatedLabel style={styles.unit}> pts</AnimatedLabel>
    </AnimatedLabel>
  );
};

/** The tile of a challenge in the classic look. */
export const ChallengeTileOld = (record: ChallengeRecord) => {
  const status = getTileStatus(record);
  return (
    <ChallengeTileImage source={record.icon}>
      {status && (
        <View style={styles.flag}>
          <AnimatedLabel numberOfLines={1} style={styles.status}>
            {status.toUpperCase()}
          </AnimatedLabel>
        </View>
      )}
      <AnimatedLabel numberOfLines={2} style={styles.name}>
        {record.challengeName}
      </AnimatedLabel>
      <View style={styles.bottom}>
        <Standing {...record} />
      </View>
    </ChallengeTileImage>
  );
};

const { dark, white } = colorTable.colors;

const styles = StyleSheet.create({
  flag: {
    alignSelf: 'flex-start',
    marginBottom: 6,
    paddingHorizontal: 6,
    paddingVertical: 2,
    borderRadius: 4,
    backgroundColor: white,
  },
  status: { color: dark, fontSize: 11, fontWeight: '700' },
  name: { color: white, fontSize: 17, lineHeight: 21, fontWeight: '700' },
  bottom: { flex: 1, justifyContent: 'flex-end' },
  row: { flexDirection: 'row', alignItems: 'center' },
  users: { width: 16, height: 16, marginRight: 6, tintColor: white },
  value: { color: white, fontSize: 17, fontWeight: '600' },
  slash: { color: white, fontSize: 15, fontWeight: '300' },
  unit: { color: white, fontSize: 13, fontWeight: '400' },
});
