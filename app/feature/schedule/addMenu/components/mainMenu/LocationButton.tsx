/*
 * Draws a pill-shaped button with a pin and the name of the selected location in capitals. The
 * name comes from the store, so the button follows a change of the selection by itself. A press
 * opens the location picker as another page of the menu.
 */
import { Image, StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { submenuOpen } from '@/feature/schedule/addMenu/actions';
import { addMenuImages } from '@/feature/schedule/addMenu/images';
import { MENU_TYPE } from '@/feature/schedule/addMenu/types';
import { getSelectedLocation } from '@/feature/schedule/classes/selectors';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** Shows the club for the booking. A press lets the member choose another club. */
export const LocationButton = ({ disabled = false }: { disabled?: boolean }) => {
  const dispatch = useDispatch();
  const location = useAppSelector(getSelectedLocation);
  // Without a selected location there is no name to show, so nothing is drawn. The check has to
  // stay below the hooks, which must run in every render.
  if (!location) return null;
  return (
    <Touchable
      disabled={disabled}
      onPress={() => dispatch(submenuOpen(MENU_TYPE.LOCATION_PICKER))}
      style={styles.pill}
      testID={getTestID(TEST_ID.ADD_MENU.LOCATION)}
    >
      <Image source={addMenuImages.pinFile} style={styles.icon} />
      <AnimatedLabel ellipsizeMode="tail" numberOfLines={1} style={styles.text}>
        {location.locationName.toUpperCase()}
      </AnimatedLabel>
    </Touchable>
  );
};

const { white } = colorTable.colors;

/**
 * Both the pill and its text may shrink, so a long name ends in an ellipsis instead of pushing its
 * neighbours away.
 */
const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    flexShrink: 1,
    gap: 8,
    height: 36,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderColor: white,
    borderRadius: 18,
  },
  icon: { width: 14, height: 14, tintColor: white },
  text: { flexShrink: 1, color: white, fontSize: 14, fontWeight: '600' },
});
