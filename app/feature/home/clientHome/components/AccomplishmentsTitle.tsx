/*
 * Draws a section title and an icon button at opposite ends of one row. A press dispatches
 * openBadgeBoard with the user ID from the store, and the icon takes the link colour of the
 * current theme.
 */
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { icons } from '@/common/theme/icons';
import { useTheme } from '@/common/theme/theme';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { openBadgeBoard } from '@/feature/progress/accomplishments/actions';
import { Touchable } from '@/ui/buttons/Touchable';
import { Icon } from '@/ui/images/icon/Icon';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import { SectionTitle } from '@/ui/text/SectionTitle';

/**
 * These texts are read once, when the module loads, and not at each render.
 */
const { accomplishments, badgeBoard } = strings.clientDashboard;

/** The heading above the list of accomplishments, with a button that opens all badges. */
export const AccomplishmentsTitle = () => {
  const dispatch = useDispatch();
  const clientID = useAppSelector(User.id);
  const color = getButtonLinkTextColor(useTheme());
  // The button has no visible text, so the accessibility label is what gives it a name for screen
  // readers.
  return (
    <View style={styles.row}>
      <SectionTitle>{accomplishments}</SectionTitle>
      <Touchable
        accessibilityLabel={badgeBoard}
        onPress={() => dispatch(openBadgeBoard(clientID))}
        style={styles.button}
      >
        <Icon color={color} icon={icons.farMedal} size={20} />
      </Touchable>
    </View>
  );
};

/**
 * The icon of 20 sits centred in a button of 40, which leaves 10 on each side. With the right
 * padding of 6 its edge is 16 from the border, the same as the title on the left.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingLeft: 16,
    paddingRight: 6,
  },
  button: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
});
