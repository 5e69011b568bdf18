import { StyleSheet, View } from 'react-native';
import * as Group from '@/common/group/selectors';
import { colors } from '@/common/theme/colors';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { Barcode } from '@/feature/purchases/digitalPasses/components/barcode/Barcode';
import { ProfilePicture } from '@/ui/images/profile/ProfilePicture';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { SectionTitle } from '@/ui/text/SectionTitle';

/** With this the member is let into the club. */
export const AccessCard = () => {
  const profile = useAppSelector((state) => User.profile(state));
  const club = useAppSelector((state) => Group.settings(state)?.groupName);
  const barcode = User.barcode(profile);
  return (
    <View style={styles.section}>
      <SectionTitle>{strings.digitalPasses.accessCard}</SectionTitle>
      <View style={styles.card}>
        <AnimatedLabel style={styles.club}>{club}</AnimatedLabel>
        <ProfilePicture profileIconUrl={profile.profileIconUrl} size={ProfilePicture.Size.Profile} />
        <AnimatedLabel style={styles.name}>{User.userName(profile)}</AnimatedLabel>
        {barcode ? (
          <Barcode height={128} text={barcode} value={barcode} />
        ) : (
          <AnimatedLabel style={styles.club}>{strings.digitalPasses.noBarcode}</AnimatedLabel>
        )}
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  section: { width: '100%', maxWidth: 424, alignSelf: 'center', paddingHorizontal: 16 },
  card: {
    alignItems: 'center',
    gap: 16,
    paddingTop: 24,
    paddingBottom: 8,
    paddingHorizontal: 8,
    borderWidth: 1,
    borderRadius: 16,
    borderColor: colors.gray[400],
    backgroundColor: colors.white,
    boxShadow: '0 4px 16px #0000001A',
  },
  club: { fontSize: 15, textAlign: 'center', color: colors.neutral[400] },
  name: { fontSize: 24, lineHeight: 30, fontWeight: 'bold', textAlign: 'center', color: colors.neutral[500] },
});
