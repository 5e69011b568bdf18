/*
 * Shows a labelled switch with a hint button, and opens a guide that points at that button. The
 * switch keeps no state of its own: a change is dispatched to the store and comes back through the
 * selector. The guide needs the button's place on the screen, so it is measured after layout and
 * not on the first render.
 */
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { setSendSwapNotifications } from '@/feature/nutrition/mealPlanner/actions/swap';
import { getSendSwapNotifications } from '@/feature/nutrition/mealPlanner/selectors/swap';
import { HintButton } from '@/ui/buttons/action/HintButton';
import { SwitchTheme } from '@/ui/form/SwitchTheme';
import { showGuide } from '@/ui/guide/showGuide';
import { GUIDE_SWAP_MEAL_NOTIFICATIONS } from '@/ui/guide/types/names';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { notificationHint, notificationSwitch } = strings.mealPlannerStrings.swapMeal;

/** The switch that sends the client a notification about the replaced meal. */
export const NotificationRow = () => {
  const dispatch = useDispatch();
  const isOn = useAppSelector(getSendSwapNotifications);
  const hint = useRef<View>(null);
  // The last two values of `measure` are the position on the screen, while the first two are
  // relative to the parent and of no use to the guide. This runs on every layout change of the
  // hint, so `showGuide` may be called more than once.
  const explain = () =>
    hint.current?.measure((_x, _y, width, height, x, y) => {
      // A position of 0 or undefined is taken as not placed yet, and no guide is shown.
      if (y) showGuide({ name: GUIDE_SWAP_MEAL_NOTIFICATIONS, config: { triggerLayout: { x, y, width, height } } });
    });
  return (
    <View style={styles.row}>
      <AnimatedLabel style={styles.label}>{notificationSwitch}</AnimatedLabel>
      <View onLayout={explain} ref={hint} style={styles.hint}>
        <HintButton subtitle={notificationHint} title={notificationSwitch} />
      </View>
      <SwitchTheme
        accessibilityLabel={notificationSwitch}
        onValueChange={(value) => {
          dispatch(setSendSwapNotifications(value));
        }}
        value={isOn}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 16, paddingVertical: 8 },
  label: { flexShrink: 1, fontSize: 17, color: colorTable.colors.dark },
  hint: { marginRight: 'auto' },
});
