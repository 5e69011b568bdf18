/*
 * Draws the classic tiles for the row of bookable appointment types, and the tile that ends this
 * row. A type tile gets its press handler from the caller and uses it for both its surface and its
 * button. The see-more tile has no props and dispatches the menu actions itself. Both start from
 * the same base style, so they have the same height.
 */
import { StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { menuOpen, submenuOpen } from '@/feature/schedule/addMenu/actions';
import { MENU_TYPE } from '@/feature/schedule/addMenu/types';
import type { TileProps } from '@/feature/schedule/appointments/components/upcoming/AppointmentTile';
import { formatSessions } from '@/feature/schedule/appointments/components/upcoming/sessions';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import { Cp, H5, H6, Scp } from '@/ui/text/Typography';

const { book, details, duration: formatDuration } = strings.appointmentTexts.bookNextAppointment;
const { see, more } = strings.findAClassTexts.seeMore;

/**
 * A tile with an appointment type that can be booked, in the classic look. If the membership doesn't include the type, guests
 * see a button for its details instead of a button to book it.
 */
export const AppointmentTypeTile = ({ associatedAppointment, onPress }: TileProps) => {
  const { name, eventLevelName, duration, isFree } = associatedAppointment;
  // Affects only the label of the button. The handler is the same for guests and members.
  const isGuest = useAppSelector(User.isProspectUser);
  // A count of 0 or a missing count still gives a text for the number 0. Only `UNLIMITED_BOOKING`
  // on a type that isn't free gives `undefined`, which hides the line.
  const sessions = formatSessions(associatedAppointment);
  // A guest gets `details` if `isFree` is false or missing. A guest with a free type gets `book`,
  // and so does everyone who isn't a guest, whatever `isFree` says.
  const text = isGuest && !isFree ? details : book;
  return (
    <Touchable
      accessibilityRole="none"
      accessible={false}
      focusable={false}
      onPress={onPress}
      style={styles.tile}
      testID={getTestID(TEST_ID.DASHBOARD.UPCOMING_APPOINTMENTS_LIST_ITEM_TOUCHABLE_OPACITY, name)}
    >
      <H6 numberOfLines={2} style={styles.text}>
        {name}
      </H6>
      <Cp numberOfLines={1}>{eventLevelName}</Cp>
      <Cp numberOfLines={1}>{formatDuration(duration)}</Cp>
      {!!sessions && (
        <Scp numberOfLines={1} style={styles.gray}>
          {sessions}
        </Scp>
      )}
      <LinkButton
        accessibilityLabel={`${text} ${[name, eventLevelName].filter(Boolean).join(', ')}`}
        linkButtonStyle={styles.button}
        onPress={onPress}
        testID={getTestID(TEST_ID.DASHBOARD.UPCOMING_APPOINTMENTS_LIST_ITEM_BOOK, eventLevelName)}
        text={text}
        textStyle={styles.bold}
      />
    </Touchable>
  );
};

/** A tile that opens the list of all appointment types of the club. */
export const AppointmentTypesSeeMore = () => {
  const dispatch = useDispatch();
  // `useTheme` is a hook, so the colour is read during the render and not in the static styles
  // below.
  const color = { color: getButtonLinkTextColor(useTheme()) };
  // Opens the menu first and then the type picker as its submenu.
  const open = () => {
    dispatch(menuOpen());
    dispatch(submenuOpen(MENU_TYPE.XOL_APPOINTMENT_TYPE_PICKER, { forceClose: true }));
  };
  return (
    <Touchable
      onPress={open}
      style={[styles.tile, styles.more]}
      testID={getTestID(TEST_ID.DASHBOARD.UPCOMING_APPOINTMENTS_LIST_SEE_MORE)}
    >
      <H5 style={color}>{see}</H5>
      <H5 style={color}>{more}</H5>
    </Touchable>
  );
};

/**
 * `more` follows `tile` in the style array, so its width of 112 replaces 168 while the height of
 * 152 stays. The automatic margin of `button` moves it to the bottom, so the buttons line up
 * whether a name takes one line or two.
 */
const styles = StyleSheet.create({
  tile: {
    width: 168,
    height: 152,
    alignItems: 'center',
    gap: 2,
    padding: 12,
    borderWidth: 1,
    borderColor: colors.gray[400],
    borderRadius: 16,
    backgroundColor: colors.white,
  },
  more: { width: 112, justifyContent: 'center' },
  text: { textAlign: 'center' },
  gray: { color: colorTable.colors.grayText },
  button: { marginTop: 'auto' },
  bold: { fontWeight: 'bold' },
});
