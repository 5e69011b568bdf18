import { useRef } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import * as Units from '@/common/units/units';
import {
  type BestStats,
  buildStats,
  type CompoundBestItem,
  detailsBuilders,
  type PersonalBestItem,
} from '@/common/workouts/personalBests';
import type { Exercise } from '@/common/workouts/types';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { BestStatItem } from '@/feature/training/exerciseDetails/components/BestStatItem';
import { BestStatItemCompound } from '@/feature/training/exerciseDetails/components/BestStatItemCompound';
import { NoRecords } from '@/feature/training/exerciseDetails/components/NoRecords';
import { HorizontalPager } from '@/ui/tabs/HorizontalPager';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  exercise: Pick<Exercise, 'id' | 'recordType'>;
  bestStats: BestStats;
  width: number;
  onSwipe?: () => void;
};
type Best = PersonalBestItem | CompoundBestItem;

/** How many best results are on one page. The user swipes to see the others. */
const ROWS = 3;
/** From this width on, in points, all results are shown in two columns. */
const WIDE = 600;
const ROW_HEIGHT = 56;
const DOTS_HEIGHT = 36;

const drawBest = (best: Best, style?: ViewStyle) => {
  if ('compound' in best) return <BestStatItemCompound key="compound" stats={best.stats} />;
  const { attribute, value, unit, improvement, unitImprovement = unit, decrease } = best;
  return (
    <View key={attribute} style={[styles.best, style]}>
      <BestStatItem attribute={attribute} unit={unit} value={value} />
      {!!improvement && (
        <AnimatedLabel numberOfLines={1} style={styles.improvement}>
          {strings.personalBests.improvement(`${decrease ? '−' : '+'}${improvement} ${unitImprovement}`)}
        </AnimatedLabel>
      )}
    </View>
  );
};

/** The user's best results in an exercise, in pages. Also shows the improvement over the previous best. */
export const PersonalBests = ({ exercise: { id, recordType }, bestStats, width, onSwipe }: Props) => {
  const units = useAppSelector(Units.unitsShort);
  const page = useRef(0);
  const bests = buildStats({
    builders: detailsBuilders,
    // Leave out `maxLoadIncrease`. With it, the list would show by how many percent the load has increased, instead of
    // the load itself.
    bestStats: { ...bestStats, maxLoadIncrease: undefined },
    units,
    withImprove: false,
    recordType,
    id,
  });
  if (!bests.length) return <NoRecords />;
  if (width >= WIDE) {
    return <View style={styles.columns}>{bests.map((best) => drawBest(best, styles.column))}</View>;
  }
  const pages = Array.from({ length: Math.ceil(bests.length / ROWS) }, (_, index) =>
    bests.slice(index * ROWS, (index + 1) * ROWS),
  );
  const height = Math.min(bests.length, ROWS) * ROW_HEIGHT;
  const turn = (next: number) => {
    if (next !== page.current) onSwipe?.();
    page.current = next;
  };
  return (
    <View style={{ height: pages.length > 1 ? height + DOTS_HEIGHT : height }}>
      <HorizontalPager
        data={pages}
        keyExtractor={(_, index) => String(index)}
        onPageChange={turn}
        pageWidth={width}
        renderItem={({ item }) => <View>{item.map((best) => drawBest(best))}</View>}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  best: { justifyContent: 'center', height: ROW_HEIGHT },
  columns: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between' },
  column: { width: '46%' },
  improvement: { marginTop: -2, fontSize: 12, color: colorTable.colors.greenText },
});
