/*
 * Lays labels with girths over a drawing of the body. The sex picks the list of measure points,
 * where anything but `male` gets the female list. Each point brings its title, place and
 * alignment, and its `type` is the key of its value in `measures`. With `onPress` the labels act
 * as buttons that report their `type`; without it they only show values.
 */
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { BodyCountour } from '@/feature/progress/bodyStats/components/BodyCountour';
import { femaleBodystatsData, maleBodystatsData } from '@/feature/progress/bodyStats/measurePoints';
import type { BodyMeasures, Girth } from '@/feature/progress/bodyStats/types';
import { Touchable } from '@/ui/buttons/Touchable';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = { sex?: string; measures: BodyMeasures; unit: string; onPress?: (type: Girth) => void };

/** A drawing of a body with its girths beside it. */
export const ImageStats = ({ sex, measures, unit, onPress }: Props) => (
  <View style={styles.figure}>
    <BodyCountour bodyPart="" height={365} sex={sex} />
    {(sex === 'male' ? maleBodystatsData : femaleBodystatsData).map(({ title, type, align, style }) => {
      const value = measures[type];
      // Compared with `undefined`, so a 0 still appears with its unit, while a missing girth gives
      // a dash without one. The accessibility label uses the same text.
      const text = value === undefined ? '–' : `${value} ${unit}`;
      return (
        <Touchable
          key={type}
          accessibilityLabel={`${title}, ${text}`}
          accessibilityRole={onPress ? 'button' : undefined}
          disabled={!onPress}
          onPress={() => onPress?.(type)}
          style={[styles.point, style]}
        >
          <AnimatedLabel style={[styles.title, { textAlign: align }]}>{title}</AnimatedLabel>
          <AnimatedLabel style={[styles.value, { textAlign: align }]}>{text}</AnimatedLabel>
        </Touchable>
      );
    })}
  </View>
);

const { dark, gray3 } = colorTable.colors;

const styles = StyleSheet.create({
  figure: { width: '100%', maxWidth: 400, height: 375, alignSelf: 'center', alignItems: 'center' },
  point: { position: 'absolute', width: 84, minHeight: 40 },
  title: { fontSize: 13, color: gray3 },
  value: { fontSize: 16, fontWeight: '500', color: dark },
});
