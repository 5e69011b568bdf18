import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { formattedDate } from '@/common/dates/timeHelpers';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { CHART_HEIGHT } from '@/feature/progress/progressTiles/components/TileChart';
import type { TileSize } from '@/feature/progress/progressTiles/tileSize';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { useTypographyVariants } from '@/ui/text/useTypographyVariants';

const { CHART_VIEW, DATE, TILE, TITLE, VALUE_VIEW } = TEST_ID.MY_PROGRESS;

type Props = {
  title: string;
  size: TileSize;
  /** The date of the latest value. */
  date?: string;
  chart?: ReactNode;
  /** True while the first data is loading. */
  isLoading: boolean;
  onPress: () => void;
  children: ReactNode;
};

/** The frame of all tiles: title, date and value, with the chart at the lower edge. */
export const TileCard = ({ title, size, date, chart, isLoading, onPress, children }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const { cp, h6 } = useTypographyVariants();
  const look = allowTotalRedesign ? redesigned : classic;
  return (
    <Touchable onPress={onPress} style={[styles.card, look.card, size]} testID={getTestID(TILE, title)}>
      <View style={[styles.content, look.content]}>
        <AnimatedLabel numberOfLines={1} style={look.title} testID={getTestID(TITLE, title)} variant={h6}>
          {title}
        </AnimatedLabel>
        <AnimatedLabel numberOfLines={1} style={look.date} testID={getTestID(DATE, title)} variant={cp}>
          {date ? formattedDate(date) : ''}
        </AnimatedLabel>
        <View style={styles.value} testID={getTestID(VALUE_VIEW, title)}>
          {children}
        </View>
      </View>
      <View style={styles.chart} testID={getTestID(CHART_VIEW, title)}>
        {chart}
      </View>
      <FullScreenLoader indicatorSize="small" inProgress={isLoading} overlayColor="transparent" />
    </Touchable>
  );
};

const { dark, dashboardBg, gray3, white } = colorTable.colors;

const styles = StyleSheet.create({
  card: { borderRadius: 8, overflow: 'hidden' },
  content: { flex: 1, paddingTop: 10 },
  value: { flex: 1, justifyContent: 'flex-end', paddingBottom: 4 },
  chart: { height: CHART_HEIGHT },
});
const classic = StyleSheet.create({
  card: { backgroundColor: dashboardBg },
  content: { paddingHorizontal: '11%' },
  title: { fontSize: 15, lineHeight: 19, fontWeight: 'bold', color: dark },
  date: { fontSize: 12, lineHeight: 16, color: gray3 },
});
const redesigned = StyleSheet.create({
  card: { borderWidth: 1, borderColor: colors.gray[400], backgroundColor: white },
  content: { paddingHorizontal: '9%' },
  title: { color: colors.neutral[400] },
  date: { color: colors.neutral[400] },
});
