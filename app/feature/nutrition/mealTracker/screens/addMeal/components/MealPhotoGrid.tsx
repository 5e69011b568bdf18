import type { ReactElement } from 'react';
import { type ListRenderItem, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useMealPhotoWidth } from '@/feature/nutrition/mealTracker/screens/addMeal/components/MealPhotoItem';
import { MEAL_TABS_NUM_OF_COLUMNS } from '@/feature/nutrition/mealTracker/sizes';
import { showGuide } from '@/ui/guide/showGuide';
import { GUIDE_LOG_MULTIPLE_MEALS, GUIDE_MEAL_TABS_RECIPE } from '@/ui/guide/types/names';
import { useGuide } from '@/ui/guide/useGuide';
import { PagedList } from '@/ui/list/PagedList';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { ProgressLayoutOverlay } from '@/ui/loading/ProgressLayoutOverlay';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import type { NullScreenType } from '@/ui/nullScreen/types';

type Props<Meal> = {
  data: readonly Meal[];
  renderItem: (meal: Meal) => ReactElement;
  keyExtractor: (meal: Meal) => string;
  isLoading: boolean;
  isLoadingMore?: boolean;
  onEndReached?: () => void;
  showNullScreen: boolean;
  nullScreenType: NullScreenType;
  /** The action of the empty screen's button. */
  onRetry?: () => void;
  retryText?: string;
};

/** A grid of meals that can be logged. */
export const MealPhotoGrid = <Meal,>({
  data,
  renderItem,
  keyExtractor,
  isLoading,
  isLoadingMore = false,
  onEndReached,
  showNullScreen,
  nullScreenType,
  onRetry,
  retryText,
}: Props<Meal>) => {
  const width = useMealPhotoWidth();
  const isReady = data.length > 0 && !isLoading && !showNullScreen;
  const grid = useGuide(
    isReady ? GUIDE_MEAL_TABS_RECIPE : undefined,
    ({ x, y }) => ({ x, y: y - 24, width, height: width }),
    { onClose: () => showGuide({ name: GUIDE_LOG_MULTIPLE_MEALS }) },
  );
  if (showNullScreen) {
    return <NullScreen onRetry={onRetry} retryText={retryText} type={nullScreenType} useDarkMode />;
  }
  const renderTile: ListRenderItem<Meal> = ({ item }) => renderItem(item);
  return (
    <View ref={grid} collapsable={false} style={styles.grid}>
      <PagedList
        columnWrapperStyle={styles.row}
        contentContainerStyle={styles.content}
        data={data}
        keyExtractor={keyExtractor}
        numColumns={MEAL_TABS_NUM_OF_COLUMNS}
        onNextPage={() => onEndReached?.()}
        removeClippedSubviews={false}
        renderItem={renderTile}
      />
      <ProgressLayoutOverlay refreshingDown={isLoadingMore} />
      <FullScreenLoader inProgress={isLoading} overlayColor={black} />
    </View>
  );
};

const { black } = colorTable.colors;

const styles = StyleSheet.create({
  grid: { flex: 1 },
  content: { paddingTop: 8 },
  row: { justifyContent: 'space-between' },
});
