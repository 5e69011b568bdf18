/*
 * Shows a heart rate in two layouts that share `Beats` for the heart and the number. Both take the
 * user's age from the store and pass it with `bpm` to `zoneOf`, which gives the zone's title and
 * colour. The column shows both of these, the row only the colour.
 */
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { HEALTH_DATA_UNIT } from '@/common/units/units';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { HeartAnimation } from '@/feature/training/watchStats/components/HeartAnimation';
import { shadow } from '@/feature/training/watchStats/components/shadow';
import { zoneOf } from '@/feature/training/watchStats/heartZones';
import Label from '@/ui/text/AnimatedLabel';
import { NumericLabel } from '@/ui/text/NumericLabel';

type Props = { bpm?: number; lightMode?: boolean };

/**
 * A missing rate and a rate of 0 both show "-", and then the accessibility label is left out too.
 * White text gets the shadow, dark text in light mode does not.
 */
const Beats = ({ bpm, lightMode }: Props) => (
  <View style={styles.row}>
    <HeartAnimation />
    <NumericLabel
      accessibilityLabel={bpm ? `${Math.round(bpm)} ${HEALTH_DATA_UNIT.restingHeartRate}` : undefined}
      style={[styles.beats, lightMode ? styles.onLight : shadow]}
    >
      {bpm ? Math.round(bpm) : '-'}
    </NumericLabel>
  </View>
);

/** The heart rate, with the name of its zone above. */
export const HeartRateColumn = ({ bpm, lightMode = false }: Props) => {
  // The zones are tried from the highest down, so a rate above the maximum of zone 5 still counts
  // as zone 5. The comparison uses the unrounded rate: 119.6 is shown as 120, but does not reach a
  // zone that starts at 120.
  const { title, color } = zoneOf(bpm, useAppSelector(User.age));
  return (
    <View style={styles.column}>
      <View style={styles.row}>
        <View style={[styles.dot, { backgroundColor: color }]} />
        <Label style={[styles.zone, lightMode ? styles.zoneOnLight : shadow]}>{title}</Label>
      </View>
      <Beats bpm={bpm} lightMode={lightMode} />
    </View>
  );
};

/** Only the heart rate, for narrow spaces. The colour shows its zone. */
export const HeartRateRow = ({ bpm, lightMode = false }: Props) => {
  // Without a rate or an age this is the grey of the default zone, so the line below the number
  // stays visible.
  const { color } = zoneOf(bpm, useAppSelector(User.age));
  return (
    <View style={[styles.narrow, { borderBottomColor: color }]}>
      <Beats bpm={bpm} lightMode={lightMode} />
    </View>
  );
};

const { dark, gray3, white } = colorTable.colors;

const styles = StyleSheet.create({
  column: { alignItems: 'center' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  dot: { width: 8, height: 8, borderRadius: 4 },
  zone: { fontSize: 13, fontWeight: 'bold', color: white },
  zoneOnLight: { color: gray3 },
  beats: { fontSize: 25, fontWeight: 'bold', fontVariant: ['tabular-nums'], color: white },
  onLight: { color: dark },
  narrow: { paddingBottom: 2, borderBottomWidth: 3 },
});
