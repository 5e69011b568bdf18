import { StyleSheet, View } from 'react-native';
import { colors } from '@/common/theme/colors';
import { icons } from '@/common/theme/icons';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { ChallengeTileImage } from '@/feature/community/challenges/components/tiles/ChallengeTileImage';
import { getTileStatus } from '@/feature/community/challenges/components/tiles/getTileStatus';
import { type ChallengeRecord, ChallengeRole, ChallengeType } from '@/feature/community/challenges/types';
import { Icon, IconSize } from '@/ui/images/icon/Icon';
import { getButtonPrimaryBackgroundColor, getButtonPrimaryTextColor } from '@/ui/navbar/themeColorGetters';
import { Cp, H4, P } from '@/ui/text/Typography';

const describeStanding = ({ challengeType, challengeParticipant, rules }: ChallengeRecord) => {
  const { level = 0, points = 0 } = challengeParticipant ?? {};
  if (challengeType === ChallengeType.leaderBoard) return `# ${level}`;
  return `${points}/${rules?.completionThreshold ?? 0} ${strings.groupChallenges.unitStrings.pts}`;
};

/** The tile of a challenge in the redesigned look. */
export const ChallengeTileNew = (record: ChallengeRecord) => {
  const { challengeName, challengeStatus, icon, singedInRole, userCount = 0 } = record;
  const theme = useTheme();
  const status = getTileStatus(record);
  const [ground, color] =
    challengeStatus === 'completed'
      ? [colors.green[400], colors.neutral[500]]
      : [getButtonPrimaryBackgroundColor(theme), getButtonPrimaryTextColor(theme)];
  return (
    <ChallengeTileImage source={icon}>
      {status && (
        <View style={[styles.badge, { backgroundColor: ground }]}>
          <Cp numberOfLines={1} style={{ color }}>
            {status}
          </Cp>
        </View>
      )}
      <View style={styles.texts}>
        <H4 numberOfLines={2} style={styles.text}>
          {challengeName}
        </H4>
        {singedInRole === ChallengeRole.challengeParticipant ? (
          <P style={styles.text}>{describeStanding(record)}</P>
        ) : (
          <View style={styles.row}>
            <Icon color={colors.white} icon={icons.farUserGroup} iconSize={IconSize.Small} />
            <P style={styles.text}>{userCount}</P>
          </View>
        )}
      </View>
    </ChallengeTileImage>
  );
};

const styles = StyleSheet.create({
  badge: { alignSelf: 'flex-start', paddingHorizontal: 8, paddingVertical: 2, borderRadius: 8 },
  texts: { flex: 1, justifyContent: 'flex-end' },
  text: { color: colors.white },
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
});
