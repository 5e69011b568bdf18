/*
 * Draws one menu row with an icon on a coloured circle, a one-line title and an optional second
 * text of up to two lines. A press on the row hands `id` back through `onPress`. If `menuPress` is
 * given, the circle widens into a pill and a second button, a sibling of the row's button, is laid
 * over the pill's right half.
 */
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { addMenuImages } from '@/feature/schedule/addMenu/images';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  id: number;
  text: string;
  subText?: string;
  icon?: ImageSourcePropType;
  circleColor?: string;
  onPress?: (id: number) => void;
  /** Adds a second button next to the icon, for more options. */
  menuPress?: () => void;
};

/**
 * One handler can serve many rows, because the row passes its own `id`; without `onPress` a press
 * does nothing. `styles.pill` comes after `styles.circle`, so it overrides the width and alignment
 * but keeps the height and the rounded ends.
 */
export const CardioSubMenuRow = ({ id, text, subText, icon, circleColor, onPress, menuPress }: Props) => (
  <View>
    <Touchable
      accessibilityLabel={text}
      onPress={() => onPress?.(id)}
      style={styles.row}
      testID={getTestID(TEST_ID.CARDIO_SUBMENU.ROW, text)}
    >
      <View style={[styles.circle, menuPress && styles.pill, { backgroundColor: circleColor }]}>
        {icon && <Image source={icon} style={styles.icon} testID={getTestID(TEST_ID.CARDIO_SUBMENU.ICON, text)} />}
        {menuPress && <View style={styles.divider} />}
      </View>
      <View style={styles.texts}>
        <AnimatedLabel numberOfLines={1} style={styles.text}>
          {text}
        </AnimatedLabel>
        {subText && (
          <AnimatedLabel numberOfLines={2} style={styles.subText}>
            {subText}
          </AnimatedLabel>
        )}
      </View>
    </Touchable>
    {menuPress && (
      <Touchable
        accessibilityLabel={strings.addMenu.moreFor(text)}
        onPress={menuPress}
        style={styles.options}
        testID={getTestID(TEST_ID.CARDIO_SUBMENU.OPTIONS, text)}
      >
        <Image source={addMenuImages.options} style={styles.optionsIcon} />
      </Touchable>
    )}
  </View>
);

const { gray18, white } = colorTable.colors;

/**
 * The numbers of `row`, `pill` and `options` depend on each other. The divider ends at 16 + 12 +
 * 30 + 12 + 1 = 71, just before the options button's left edge at 72. That button ends at 72 + 54
 * = 126, which is also the pill's end, 16 + 110. Its top is (64 - 48) / 2 = 8.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 64, paddingHorizontal: 16 },
  circle: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 48,
    height: 48,
    borderRadius: 24,
    boxShadow: '0 2px 6px rgba(0, 0, 0, 0.35)',
  },
  pill: { flexDirection: 'row', justifyContent: 'flex-start', gap: 12, width: 110, paddingLeft: 12 },
  divider: { width: 1, height: '80%', backgroundColor: white },
  // This button lies over the right half of the row's button, not inside it, because a button can't contain another button.
  options: {
    position: 'absolute',
    top: 8,
    left: 72,
    alignItems: 'center',
    justifyContent: 'center',
    width: 54,
    height: 48,
  },
  optionsIcon: { width: 24, height: 24, tintColor: white },
  icon: { width: 30, height: 30, tintColor: white },
  texts: { flex: 1, marginLeft: 16 },
  text: { color: white, fontSize: 20, textAlign: 'right' },
  subText: { color: gray18, fontSize: 14, textAlign: 'right' },
});
