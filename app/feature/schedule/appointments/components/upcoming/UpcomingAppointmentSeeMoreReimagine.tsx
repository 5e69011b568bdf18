/*
 * Ends the redesigned row with a narrow tile that leads to the full list. Unlike the classic
 * see-more tile, it navigates to a screen of its own instead of opening a menu.
 */
import { StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { colors } from '@/common/theme/colors';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { TILE } from '@/feature/schedule/appointments/components/upcoming/AppointmentTile';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import { H4 } from '@/ui/text/Typography';

/**
 * The label consists of two texts, which are drawn as two centred lines.
 */
const { see, more } = strings.appointmentStrings.seeMore;

/** A tile that opens the list of all appointment types of the club. */
export const UpcomingAppointmentSeeMoreReimagine = () => {
  const dispatch = useDispatch();
  const color = { color: getButtonLinkTextColor(useTheme()) };
  return (
    <Touchable
      onPress={() => dispatch(navigateTo(RouteNames.AppointmentListingScreen))}
      style={styles.tile}
      testID={getTestID(TEST_ID.DASHBOARD.UPCOMING_APPOINTMENTS_LIST_SEE_MORE)}
    >
      <H4 style={color}>{see}</H4>
      <H4 style={color}>{more}</H4>
    </Touchable>
  );
};

/**
 * The height comes from `TILE`, so this tile is as high as its neighbours. Only the width is its
 * own, 120 instead of 260.
 */
const styles = StyleSheet.create({
  tile: {
    width: 120,
    height: TILE.height,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colors.gray[400],
    borderRadius: 12,
    backgroundColor: colors.white,
  },
});
