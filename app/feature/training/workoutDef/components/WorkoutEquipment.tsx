import { useMemo, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { FontScales } from '@/common/theme/typography';
import { buildEquipment, extractEquipmentList } from '@/common/workouts/equipment';
import type { Option } from '@/common/workouts/options';
import type { WorkoutExercise } from '@/common/workouts/types';
import { strings } from '@/core/strings/strings';
import { ScrollView } from '@/ui/screen/ScrollView';
import Label from '@/ui/text/AnimatedLabel';
import { H6, Scp } from '@/ui/text/Typography';

const { equipmentSectionTitle } = strings.workoutPreview;
/**
 * The width of a column in points. In large text sizes, labels like "Suspension" wouldn't fit into it, so their font
 * size is limited.
 */
const COLUMN = 64;

type Items = { items: Option[] };

/** The equipment in the classic look. Shows as many columns as fit, and distributes the remaining space between them. */
const WorkoutEquipmentOld = ({ items }: Items) => {
  const [room, setRoom] = useState(0);
  const columns = Math.max(Math.floor(room / COLUMN), 1);
  const marginRight = Math.max(room - columns * COLUMN, 0) / columns;
  return (
    <View style={styles.section}>
      <Label style={styles.title}>{equipmentSectionTitle}</Label>
      <View
        // Phones report a rounded width. Subtract one point, because the last column might otherwise not fit.
        onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.width - 1)}
        style={styles.rows}
      >
        {items.map(({ value, label, icon }) => (
          <View key={value} style={[styles.item, { marginRight }]}>
            <Image source={icon} style={styles.picture} />
            <Label maxFontSizeMultiplier={FontScales.L} style={styles.label}>
              {label}
            </Label>
          </View>
        ))}
      </View>
    </View>
  );
};

const WorkoutEquipmentList = ({ items }: Items) => (
  <View style={styles.list}>
    <H6 style={styles.heading}>{equipmentSectionTitle}</H6>
    <ScrollView contentContainerStyle={styles.tiles} horizontal showsHorizontalScrollIndicator={false}>
      {items.map(({ value, label, icon }) => (
        <View key={value} style={styles.tile}>
          <View style={styles.square}>
            <Image source={icon} style={styles.picture} />
          </View>
          <Scp maxFontSizeMultiplier={FontScales.L} numberOfLines={2} style={styles.tileLabel}>
            {/* Break the label into two lines, so that it doesn't run into the next one. */}
            {label.replace(' ', '\n')}
          </Scp>
        </View>
      ))}
    </ScrollView>
  </View>
);

type Props = { exercises: readonly WorkoutExercise[]; isZarvo: boolean };

/** The equipment for a workout. Renders nothing if it isn't known. */
export const WorkoutEquipment = ({ exercises, isZarvo }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const items = useMemo(() => {
    const needed = extractEquipmentList(exercises);
    return buildEquipment(isZarvo).filter(({ value, icon }) => icon !== undefined && needed.includes(value));
  }, [exercises, isZarvo]);
  if (!items.length) return null;
  return allowTotalRedesign ? <WorkoutEquipmentList items={items} /> : <WorkoutEquipmentOld items={items} />;
};

const { gray3, labelTextColor } = colorTable.colors;

const styles = StyleSheet.create({
  section: { paddingTop: 12, paddingHorizontal: 16 },
  title: { marginBottom: 8, fontSize: 14, color: gray3 },
  rows: { flexDirection: 'row', flexWrap: 'wrap', minHeight: 1 },
  item: { width: COLUMN, alignItems: 'center', marginBottom: 12 },
  picture: { width: 32, height: 32, resizeMode: 'contain' },
  label: { marginTop: 4, fontSize: 12, lineHeight: 15, textAlign: 'center', color: labelTextColor },
  list: { paddingVertical: 12 },
  heading: { marginBottom: 8, marginHorizontal: 16 },
  tiles: { gap: 8, paddingHorizontal: 16 },
  tile: { width: 58 },
  square: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 58,
    height: 58,
    borderRadius: 8,
    backgroundColor: colors.gray[200],
  },
  /** Wider than the tile, because "Suspension" doesn't fit into it. Browsers also need `maxWidth`. */
  tileLabel: { width: 70, maxWidth: 70, marginTop: 4, marginHorizontal: -6, textAlign: 'center' },
});
