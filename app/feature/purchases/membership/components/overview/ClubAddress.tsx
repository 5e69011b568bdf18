/*
 * Stacks the club's name, address and phone number, centred, from the membership in the store.
 * Each line appears only if its data exists.
 */
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { getMembership } from '@/feature/purchases/membership/selectors';
import { capitalizeFirstLetterOfString } from '@/ui/list/capitalizeFirstLetterOfString';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** The name, address and phone number of the member's club. */
export const ClubAddress = () => {
  // Without a membership in the store, the empty object leaves all fields undefined, so only an
  // empty container is drawn.
  const { clubAddress, clubName, clubStreet, phoneNumber } = useAppSelector(getMembership) ?? {};
  // The filter drops missing parts before the join, so no stray comma appears: 'Street' and 'Town'
  // give 'Street, Town', the street alone gives 'Street'.
  const address = [clubStreet, clubAddress].filter(Boolean).join(', ');
  return (
    <View style={styles.club}>
      {clubName && <AnimatedLabel style={styles.name}>{capitalizeFirstLetterOfString(clubName)}</AnimatedLabel>}
      {!!address && <AnimatedLabel style={styles.text}>{address}</AnimatedLabel>}
      {phoneNumber && (
        <AnimatedLabel style={styles.text}>{`${strings.membership.phone}#: ${phoneNumber}`}</AnimatedLabel>
      )}
    </View>
  );
};

const { dark, gray3 } = colorTable.colors;

const styles = StyleSheet.create({
  club: { alignItems: 'center', gap: 4 },
  name: { fontSize: 15, fontWeight: 'bold', textAlign: 'center', color: dark },
  text: { fontSize: 13, textAlign: 'center', color: gray3 },
});
