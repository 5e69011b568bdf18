import { Image, StyleSheet } from 'react-native';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { appointmentReimagineImages } from '@/feature/schedule/appointments/images';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import { Sp } from '@/ui/text/Typography';

const { location: title } = strings.appointmentTexts.bookNextAppointment;

type Props = {
  selectedLocationName?: string;
  onClubNamePress: () => void;
  /** True to hide the pin icon, if the row already has one. */
  hideIcon?: boolean;
};

/** Shows the club of the booking. A press lets the member select another club. */
export const ClubButton = ({ selectedLocationName = '', onClubNamePress, hideIcon = false }: Props) => {
  const tintColor = getButtonLinkTextColor(useTheme()) ?? undefined;
  return (
    <Touchable
      accessibilityLabel={`${title}: ${selectedLocationName}`}
      onPress={onClubNamePress}
      style={styles.button}
      testID={getTestID(TEST_ID.ADD_MENU.LOCATION)}
    >
      {!hideIcon && <Image source={appointmentReimagineImages.location} style={[styles.place, { tintColor }]} />}
      <Sp numberOfLines={2} style={styles.name}>
        {selectedLocationName}
      </Sp>
      <Image source={appointmentReimagineImages.down_arrow} style={[styles.arrow, { tintColor }]} />
    </Touchable>
  );
};

const styles = StyleSheet.create({
  button: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 8 },
  place: { width: 22, height: 22 },
  arrow: { width: 19, height: 19 },
  name: { flexShrink: 1, textTransform: 'capitalize' },
});
