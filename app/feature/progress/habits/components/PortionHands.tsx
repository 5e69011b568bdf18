/*
 * Renders one touchable per portion, with a hand picture, the title and the formatted amount. The
 * number of portions sets the layout: a single one gets a large picture, while several become
 * smaller cells that share rows. Presses are passed up with the portion's id, and the caller
 * decides what to open.
 */
import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { handImages } from '@/feature/progress/habits/images';
import { displayNutritionValue, type Portion } from '@/feature/progress/habits/portions';
import type { PortionType } from '@/feature/progress/habits/types';
import { Touchable } from '@/ui/buttons/Touchable';
import { ListRightArrow } from '@/ui/list/ListRightArrow';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/**
 * The ids double as React keys and so have to be unique within the array. An empty array leaves an
 * empty container.
 */
type Props = { portions: readonly Portion[]; onPress: (id: PortionType) => void };

/** The portions of a meal, measured in hands. A press opens the examples of a portion. */
export const PortionHands = ({ portions, onPress }: Props) => (
  <View style={styles.hands}>
    {portions.map(({ id, title, value }) => (
      <Touchable
        accessibilityHint={strings.habit.nutrtionPortionGuides.examplesOf(title)}
        key={id}
        onPress={() => onPress(id)}
        style={[styles.cell, portions.length > 1 && styles.half]}
      >
        <Image
          resizeMode="contain"
          source={handImages[id]}
          style={portions.length > 1 ? styles.smallHand : styles.largeHand}
        />
        <View style={styles.texts}>
          <AnimatedLabel style={styles.title}>{title}</AnimatedLabel>
          <AnimatedLabel style={styles.amount}>{displayNutritionValue(id, value)}</AnimatedLabel>
        </View>
        <ListRightArrow />
      </Touchable>
    ))}
  </View>
);

const { black, dashboardBg, gray } = colorTable.colors;

/**
 * A basis of 40% allows two cells per row, as three would need 120%, and flexGrow then fills the
 * row. At the full width of 360, two cells start at 144 each and grow to (360 - 8) / 2 = 176. With
 * an odd number, the last cell stretches over its whole row.
 */
const styles = StyleSheet.create({
  hands: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 8, maxWidth: 360 },
  cell: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 10,
    paddingHorizontal: 16,
    borderRadius: 12,
    backgroundColor: dashboardBg,
  },
  texts: { flexShrink: 1, flexGrow: 1 },
  half: { flexBasis: '40%', flexGrow: 1 },
  smallHand: { width: 40, height: 40 },
  largeHand: { width: 80, height: 80 },
  title: { fontSize: 15, lineHeight: 20, color: black },
  amount: { fontSize: 13, lineHeight: 18, color: gray },
});
