import { StyleSheet, View } from 'react-native';
import { getCensoredName } from '@/feature/community/challenges/getCensoredName';
import type { ChallengeLevel } from '@/feature/community/challenges/types';
import { ProfilePicture } from '@/ui/images/profile/ProfilePicture';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  /** The first two participants who share this place. */
  levelParticipants: ChallengeLevel['participants'];
  levelParticipantCount?: number;
  totalParticipants: number;
};

const SIZE = ProfilePicture.Size.ExtraMedium;

/**
 * Shows the participants who share a place, above its bar. If the challenge has no participants yet, shows an empty picture.
 */
export const Leaders = ({ levelParticipants, levelParticipantCount = 0, totalParticipants }: Props) => {
  const [first, second] = levelParticipants;
  if (!first) return totalParticipants ? null : <ProfilePicture size={SIZE} />;
  const others = levelParticipantCount - levelParticipants.length;
  return (
    <View style={styles.leaders}>
      <AnimatedLabel numberOfLines={1} style={styles.name}>
        {getCensoredName(first.name)}
      </AnimatedLabel>
      <View style={styles.pictures}>
        {second && (
          <View style={styles.behind}>
            <ProfilePicture profileIconUrl={second.profileIconUrl} size={SIZE} />
          </View>
        )}
        <ProfilePicture profileIconUrl={first.profileIconUrl} size={SIZE} />
        {others > 0 && (
          <View style={styles.others}>
            <AnimatedLabel style={styles.count}>{`+${others}`}</AnimatedLabel>
          </View>
        )}
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  leaders: { alignItems: 'center', marginBottom: 8 },
  // On the narrowest phones, a wider name would extend beyond the bar below it.
  name: { maxWidth: 100, marginBottom: 12, textAlign: 'center', fontSize: 17, fontWeight: 'bold' },
  pictures: { width: 48, height: 48 },
  behind: { position: 'absolute', left: -18 },
  others: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  count: {
    color: 'white',
    fontSize: 17,
    fontWeight: 'bold',
    textShadowColor: 'black',
    textShadowOffset: { width: -1, height: 1 },
    textShadowRadius: 5,
  },
});
