/*
 * Puts the shared tile content on a white card with a thin border, and passes the same press
 * handler to the card and its button.
 */
import { Pressable, StyleSheet } from 'react-native';
import { colors } from '@/common/theme/colors';
import {
  AppointmentTile,
  TILE,
  type TileProps,
} from '@/feature/schedule/appointments/components/upcoming/AppointmentTile';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';

export const UpcomingAppointmentItemReimagine = (props: TileProps) => (
  <Pressable
    accessibilityRole="none"
    accessible={false}
    tabIndex={-1}
    onPress={props.onPress}
    style={styles.tile}
    testID={getTestID(
      TEST_ID.DASHBOARD.UPCOMING_APPOINTMENTS_LIST_ITEM_TOUCHABLE_OPACITY,
      props.associatedAppointment.name,
    )}
  >
    <AppointmentTile {...props} />
  </Pressable>
);

/**
 * The border of 1 and the padding of 16 place the content 17 from the edge, like the padding of 17
 * on the borderless picture tile.
 */
const styles = StyleSheet.create({
  tile: {
    ...TILE,
    padding: 16,
    borderWidth: 1,
    borderColor: colors.gray[400],
    borderRadius: 12,
    backgroundColor: colors.white,
  },
});
