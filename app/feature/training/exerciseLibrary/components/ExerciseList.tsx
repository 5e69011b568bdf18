import { type ReactElement, useCallback, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Exercise } from '@/common/workouts/types';
import { strings } from '@/core/strings/strings';
import { THIN_LINE } from '@/ui/list/Line';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListItem } from '@/ui/list/ListItem';
import { PagedList } from '@/ui/list/PagedList';
import { ProgressLayoutWithChildren } from '@/ui/loading/ProgressLayoutWithChildren';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import type { FlatList } from '@/ui/screen/FlatList';
import { column } from '@/ui/screen/screenSize';
import { useLargeText } from '@/ui/text/FontScalingProvider';

type Props = {
  exercises: readonly Exercise[];
  renderItem: (exercise: Exercise) => ReactElement;
  /** The search text. When it changes, the list scrolls to the top. */
  search: string;
  inProgress: boolean;
  loadMoreProgress: boolean;
  hasFailed: boolean;
  onRetry: () => void;
  onEndReached: () => void;
  /** The space between two rows. Replaces the dividing line. */
  gap?: number;
  /** The left position of the titles and the dividing lines, in points. */
  titleOffset: number;
  /** An action to offer if the search has no results. */
  action?: { text: string; onPress: () => void };
};

const keyOf = ({ id }: Exercise) => String(id);
const texts = strings.manageExercise.library;

/** The results of an exercise search, loaded page by page. */
export const ExerciseList = ({ exercises, renderItem, search, gap, titleOffset, action, ...about }: Props) => {
  const { inProgress, loadMoreProgress, hasFailed, onRetry, onEndReached } = about;
  const list = useRef<FlatList>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs each time the search changes.
  useEffect(() => {
    list.current?.scrollToOffset({ offset: 0, animated: false });
  }, [search]);
  const row = ListItem.Height.Medium + (gap ?? THIN_LINE);
  // With large text, the rows differ in height.
  const isEven = !useLargeText();
  const drawSeparator = useCallback(
    () => (gap ? <View style={{ height: gap }} /> : <ListDivider offset={titleOffset} />),
    [gap, titleOffset],
  );
  const drawEmpty = () => {
    if (inProgress) return null;
    if (hasFailed) return <NullScreen onRetry={onRetry} type={NullScreen.Type.Connection} />;
    return (
      <NullScreen
        onRetry={action?.onPress}
        retryText={action?.text}
        text={texts.nothingFoundText}
        title={texts.nothingFound}
        type={NullScreen.Type.Search}
      />
    );
  };
  // After an error, hide the results of the previous search. They could be mistaken for results of the new one.
  const shown = hasFailed ? [] : exercises;
  return (
    <ProgressLayoutWithChildren isEmpty={!shown.length} refreshing={inProgress} refreshingDown={loadMoreProgress}>
      <PagedList
        contentContainerStyle={styles.rows}
        data={shown}
        getItemLayout={isEven ? (_data, index) => ({ length: row, offset: row * index, index }) : undefined}
        initialNumToRender={15}
        ItemSeparatorComponent={drawSeparator}
        keyExtractor={keyOf}
        ListEmptyComponent={drawEmpty()}
        onNextPage={onEndReached}
        ref={list}
        removeClippedSubviews={false}
        renderItem={({ item }) => renderItem(item)}
        threshold={1}
      />
    </ProgressLayoutWithChildren>
  );
};

const styles = StyleSheet.create({
  // Leaves room for the add button, which floats over the end of the list.
  rows: { ...column, flexGrow: 1, paddingBottom: 96 },
});
