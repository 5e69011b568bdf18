/*
 * Draws the button with the chosen days in one of two looks, picked by a feature flag. Apart from
 * that, an effect waits until the availability picker is shown and the button is visible, then
 * measures the button and passes its place to the guide. The ref sits on a wrapper around the
 * button, so the measurement is the same for both looks.
 */
import { useEffect, useRef } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { addMenuImages } from '@/feature/schedule/addMenu/images';
import { getIsAvailabilityPicker } from '@/feature/schedule/addMenu/selectors';
import { Touchable } from '@/ui/buttons/Touchable';
import { showGuide } from '@/ui/guide/showGuide';
import { GUIDE_TRAINER_AVAILABILITY } from '@/ui/guide/types/names';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { Sp } from '@/ui/text/Typography';

/**
 * `isVisible` doesn't hide the button; it only holds back the hint. As it defaults to false, a
 * caller that leaves it out gets no hint.
 */
type Props = { title: string; onPress: () => void; isVisible?: boolean };

/**
 * Shows the days to which the menu adds something. A press opens the date picker. While a client looks for a free time, a hint
 * points at this button.
 */
export const AddTo = ({ title, onPress, isVisible = false }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const isAvailabilityPicker = useAppSelector(getIsAvailabilityPicker);
  const control = useRef<View>(null);

  // Runs again when either condition changes, so the hint is requested anew after the date picker
  // closes over the availability page.
  useEffect(() => {
    if (!isAvailabilityPicker || !isVisible) return;
    // The result arrives in a callback, after layout. The first two values are ignored: x and y
    // are filled with the page coordinates, so the guide gets the position on the screen.
    control.current?.measure((_x, _y, width, height, pageX, pageY) =>
      showGuide({
        name: GUIDE_TRAINER_AVAILABILITY,
        config: { triggerLayout: { width, height, pageX, pageY, x: pageX, y: pageY } },
      }),
    );
  }, [isAvailabilityPicker, isVisible]);

  // `collapsable={false}` keeps the wrapper as a native view. Android may otherwise flatten it
  // away, and measure would have nothing to work on.
  return (
    <View collapsable={false} ref={control} style={styles.place}>
      <Touchable
        onPress={onPress}
        style={[styles.pill, allowTotalRedesign ? styles.redesigned : styles.bordered]}
        testID={getTestID(TEST_ID.ADD_MENU.ADD_TO)}
      >
        <Image
          source={allowTotalRedesign ? addMenuImages.calendarBlank : addMenuImages.calendar}
          style={[styles.icon, allowTotalRedesign && styles.redesignedIcon]}
        />
        {allowTotalRedesign ? (
          <Sp style={styles.text}>{title}</Sp>
        ) : (
          <AnimatedLabel style={[styles.text, styles.classicText]}>{title.toUpperCase()}</AnimatedLabel>
        )}
      </Touchable>
    </View>
  );
};

const { white, whiteDisabled } = colorTable.colors;

/**
 * The suffix 26 is a hexadecimal alpha of 38 / 255, about 15 percent, and needs `white` to be a
 * six-digit hex color. The pill's radius is half its height, which makes its ends round.
 */
const styles = StyleSheet.create({
  place: { alignSelf: 'center' },
  pill: { flexDirection: 'row', alignItems: 'center', gap: 8, height: 36, paddingHorizontal: 14, borderRadius: 18 },
  bordered: { borderWidth: 1, borderColor: white },
  redesigned: { backgroundColor: `${white}26`, borderColor: whiteDisabled },
  icon: { width: 14, height: 14, tintColor: white },
  redesignedIcon: { width: 24, height: 24 },
  text: { color: white },
  classicText: { fontSize: 14, fontWeight: '600' },
});
