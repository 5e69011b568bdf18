import type { ReactElement } from 'react';
import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { DateListItem } from '@/feature/progress/graphs/components/DateListItem';
import { type ListedEntry, toSections } from '@/feature/progress/graphs/points';
import type { GraphEntry } from '@/feature/progress/graphs/types';
import { ListDivider } from '@/ui/list/ListDivider';
import { SectionList } from '@/ui/screen/SectionList';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  /** The content above the list. It scrolls with the list, because small phones have no room for both. */
  head?: ReactElement;
  entries: readonly GraphEntry[];
  unit: string;
  format: (entry: GraphEntry) => string;
  onOpen: (entry: ListedEntry) => void;
};

/** The entries of a graph by month, the newest first. */
export const DateList = ({ head, entries, unit, format, onOpen }: Props) => {
  return (
    <SectionList
      ItemSeparatorComponent={ListDivider}
      ListHeaderComponent={head}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }) => (
        <DateListItem date={item.dateFormated} onPress={() => onOpen(item)} unit={unit} value={format(item)} />
      )}
      renderSectionHeader={({ section }) => <AnimatedLabel style={styles.month}>{section.title}</AnimatedLabel>}
      sections={toSections(entries)}
      stickySectionHeadersEnabled={false}
      style={styles.list}
    />
  );
};

const { dark, white } = colorTable.colors;

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: white },
  month: { paddingHorizontal: 16, paddingTop: 16, paddingBottom: 4, fontSize: 17, fontWeight: 'bold', color: dark },
});
