import { Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { addMenuImages } from '@/feature/schedule/addMenu/images';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  name: string;
  appointmentDetail: string;
  /** A string for a type of the club's system, a number for a type that the business has created in this app. */
  appointmentTypeID: number | string;
  isVirtual?: boolean;
  /** Empty for a club's type without levels. */
  levelID?: string;
  isFree?: boolean;
  handleItemPress?: (appointmentTypeID: string, isFree: boolean, levelID: string) => void;
  handleQMItemPress?: (appointmentTypeID: number, isVirtual: boolean) => void;
};

/** An appointment type that can be booked. */
export const AppointmentMenuItem = ({
  name,
  appointmentDetail,
  appointmentTypeID,
  isVirtual = false,
  levelID,
  isFree = false,
  handleItemPress,
  handleQMItemPress,
}: Props) => {
  const maxWidth = useWindowDimensions().width - 128;
  const press = () => {
    if (typeof appointmentTypeID === 'number') handleQMItemPress?.(appointmentTypeID, isVirtual);
    else if (levelID !== undefined) handleItemPress?.(appointmentTypeID, isFree, levelID);
  };
  return (
    <Touchable
      accessibilityLabel={`${name}, ${appointmentDetail}`}
      onPress={press}
      style={styles.row}
      testID={getTestID(TEST_ID.ADD_MENU.APPOINTMENT_MENU_ITEM, name)}
    >
      <View style={styles.circle}>
        <Image source={addMenuImages.appointment} style={styles.icon} />
      </View>
      <View style={[styles.texts, { maxWidth }]}>
        <AnimatedLabel numberOfLines={2} style={styles.name}>
          {name}
        </AnimatedLabel>
        <AnimatedLabel numberOfLines={2} style={styles.detail}>
          {appointmentDetail}
        </AnimatedLabel>
      </View>
      {isVirtual && <Image source={addMenuImages.videoCall} style={styles.videoCall} />}
    </Touchable>
  );
};

const { gray18, orange1, white } = colorTable.colors;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 72, paddingHorizontal: 16, paddingVertical: 8 },
  circle: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 48,
    height: 48,
    borderRadius: 24,
    backgroundColor: orange1,
    boxShadow: '0 2px 6px rgba(0, 0, 0, 0.35)',
  },
  icon: { width: 28, height: 28, tintColor: white },
  texts: { flex: 1, marginHorizontal: 16 },
  name: { color: white, fontSize: 18, fontWeight: 'bold' },
  detail: { marginTop: 2, color: gray18, fontSize: 14 },
  videoCall: { width: 24, height: 24, tintColor: white },
});
