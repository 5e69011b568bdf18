/*
 * Draws the heading of a month with an arrow on either side and, if the parent wants it, a link to
 * the current month. It doesn't know which month is shown: it only reports a step, and the parent
 * passes back a new title.
 */
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { icons } from '@/common/theme/icons';
import { strings } from '@/core/strings/strings';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { Touchable } from '@/ui/buttons/Touchable';
import { Icon } from '@/ui/images/icon/Icon';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  title: string;
  /**
   * Gets -1 for the previous month and 1 for the next. `DatePickerModal` passes this number on to
   * the library's `addMonth`.
   */
  onMove: (months: number) => void;
  /** Goes to the current month. Leave this out while the current month is shown. */
  onToday?: () => void;
};

const texts = strings.datePicker;

/** The name of a month between buttons for the previous and the next month. */
export const MonthNavigation = ({ title, onMove, onToday }: Props) => (
  <View style={styles.row}>
    <Touchable accessibilityLabel={texts.previousMonth} onPress={() => onMove(-1)} style={styles.arrow}>
      <Icon color={dark} icon={icons.farChevronRight} size={18} style={styles.back} />
    </Touchable>
    <View style={styles.middle}>
      <AnimatedLabel accessibilityRole="header" style={styles.title}>
        {title}
      </AnimatedLabel>
      {onToday && <LinkButton onPress={onToday} text={texts.today} textStyle={styles.today} />}
    </View>
    <Touchable accessibilityLabel={texts.nextMonth} onPress={() => onMove(1)} style={styles.arrow}>
      <Icon color={dark} icon={icons.farChevronRight} size={18} />
    </Touchable>
  </View>
);

/**
 * The component above uses this constant, which works because it is read during rendering, after
 * the whole module has run. Rendering `MonthNavigation` while this module still loads would fail.
 */
const { dark } = colorTable.colors;

/**
 * `back` turns the right chevron by 180 degrees, so one icon serves both arrows. `middle` takes
 * the remaining width, which keeps the arrows at the edges.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', height: 56 },
  arrow: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
  back: { transform: [{ rotate: '180deg' }] },
  middle: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 16 },
  title: { fontSize: 18, fontWeight: '500', color: dark },
  today: { fontSize: 15 },
});
