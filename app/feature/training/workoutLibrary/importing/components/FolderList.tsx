import { useEffect, useEffectEvent, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { FolderRow } from '@/feature/training/workoutLibrary/importing/components/FolderRow';
import { WorkoutRow } from '@/feature/training/workoutLibrary/importing/components/WorkoutRow';
import { type Folder, type Row, toRows } from '@/feature/training/workoutLibrary/importing/folders';
import type { Choice } from '@/feature/training/workoutLibrary/importing/types';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { ListDivider } from '@/ui/list/ListDivider';
import { FlatList } from '@/ui/screen/FlatList';
import { column } from '@/ui/screen/screenSize';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const Loading = () => (
  <View style={styles.state}>
    <ActivityIndicator color={useTheme().progressBar.barColor} size="large" />
  </View>
);

/** The last row of an incomplete list. Loads the next page when it is rendered. After an error, shows a button to try again. */
const More = ({ loadMore, isLoading }: { loadMore: () => void; isLoading: boolean }) => {
  const { barColor } = useTheme().progressBar;
  const ask = useEffectEvent(loadMore);
  useEffect(() => {
    ask();
  }, []);
  return (
    <View style={styles.more}>
      {isLoading ? (
        <ActivityIndicator color={barColor} />
      ) : (
        <LinkButton onPress={loadMore} text={strings.buttons.showMore} />
      )}
    </View>
  );
};

type Props = Choice & { folders: readonly Folder[]; defaultOpen?: boolean };

/** Folders with workouts to select. */
export const FolderList = ({ folders, defaultOpen = false, chosen, onChoose }: Props) => {
  const [open, setOpen] = useState<ReadonlySet<string>>(
    () => new Set(defaultOpen ? folders.map(({ key }) => key) : []),
  );

  const toggle = ({ key, content, load }: Folder) => {
    const next = new Set(open);
    if (!next.delete(key)) {
      next.add(key);
      if (!content) load();
    }
    setOpen(next);
  };
  const drawRow = (row: Row) => {
    switch (row.kind) {
      case 'folder':
        return <FolderRow {...row} onPress={toggle} />;
      case 'workout': {
        const isChosen = chosen.some(({ id }) => id === row.workout.id);
        return <WorkoutRow depth={row.depth} onPress={onChoose} selected={isChosen} workout={row.workout} />;
      }
      case 'loading':
        return <Loading />;
      case 'failed':
        return (
          <View style={styles.state}>
            <AnimatedLabel style={styles.text}>{strings.dialogs.errorRetrieve}</AnimatedLabel>
            <LinkButton onPress={row.retry} text={strings.dialogs.tryAgain} />
          </View>
        );
      case 'more':
        return <More isLoading={row.isLoading} loadMore={row.loadMore} />;
      case 'empty':
        return (
          <View style={styles.state}>
            <AnimatedLabel style={styles.text}>{row.text}</AnimatedLabel>
          </View>
        );
    }
  };
  return (
    <FlatList
      contentContainerStyle={styles.rows}
      data={toRows(folders, open)}
      extraData={chosen}
      initialNumToRender={15}
      ItemSeparatorComponent={ListDivider}
      keyExtractor={({ key }) => key}
      removeClippedSubviews={false}
      renderItem={({ item }) => drawRow(item)}
    />
  );
};

const styles = StyleSheet.create({
  rows: { ...column, flexGrow: 1, paddingBottom: 32 },
  state: { minHeight: 132, alignItems: 'center', justifyContent: 'center', gap: 12, paddingHorizontal: 32 },
  text: { fontSize: 15, textAlign: 'center', color: colorTable.colors.gray3 },
  more: { height: 56, alignItems: 'center', justifyContent: 'center' },
});
