/*
 * Shows sections as one flat list of cells, so that an item can cross a section's title like any
 * other row. The first title is taken out of the cells and drawn as the list's header. A drag in
 * `ReorderList` and a step from `DragHandle` both end in `apply`, which stores the new order and
 * then reports the move as sections and positions.
 */
import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colorTable } from '@/common/theme/colorTable';
import { AnimatedBox, fade } from '@/ui/dialogs/AnimatedBox';
import {
  type Cell,
  type DraggableSection,
  extractFirstHeader,
  formatSectionDataToList,
  getMoveEvent,
  type ItemCell,
  type SectionCell,
} from '@/ui/list/draggable/cells';
import { DragHandle, type Mover } from '@/ui/list/draggable/DragHandle';
import { type Move, moveRow } from '@/ui/list/draggable/findPlace';
import { ReorderList } from '@/ui/list/draggable/ReorderList';
import { ListDivider } from '@/ui/list/ListDivider';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { dark, gray3, gray6, white } = colorTable.colors;

/**
 * This and `cellItem` are called as functions and not rendered as components, so a hook in them
 * would belong to the caller.
 */
export const cellHeader = ({ item, nullText }: { item?: SectionCell; nullText?: string }) => (
  <View style={styles.header}>
    <AnimatedLabel style={styles.sectionTitle}>{item?.title}</AnimatedLabel>
    <ListDivider color={gray6} lineHeight={1} />
    {!!nullText && (
      <AnimatedBox duration={700} styleBuilder={fade} visible>
        <AnimatedLabel style={styles.nullText}>{nullText}</AnimatedLabel>
      </AnimatedBox>
    )}
  </View>
);

export const cellItem = ({ item, ...mover }: Mover & { item?: ItemCell }) => (
  <View style={styles.item}>
    <AnimatedLabel numberOfLines={1} style={styles.title}>
      {item?.title}
    </AnimatedLabel>
    <DragHandle {...mover} name={item?.title ?? ''} style={styles.handle} />
  </View>
);

/**
 * `leadingItem` is the cell above the gap. Titles get no line here, because `cellHeader` already
 * draws one below them.
 */
const Separator = ({ leadingItem }: { leadingItem: Cell }) =>
  leadingItem.type === 'CELL_ITEM' && <ListDivider color={gray6} />;

type Props = {
  /** Read only when the list is mounted. After that the list keeps the user's order in its own state. */
  data?: readonly DraggableSection[];
  onMovedItem?: (event: { nativeEvent: ReturnType<typeof getMoveEvent> }) => void;
  style?: StyleProp<ViewStyle>;
};

/** Sections with titles. The user can drag the items by a handle, also into another section. */
export const DraggableSectionList = ({ data, onMovedItem, style }: Props) => {
  const { bottom } = useSafeAreaInsets();
  // This runs in each render, but `useState` keeps only the first `cells`. `header` is the object
  // of the current render, which matters because `getNullText` compares it by identity.
  const { header, cells: initialCells } = extractFirstHeader(formatSectionDataToList(data));
  const [cells, setCells] = useState(initialCells);

  /** Returns the text for an empty section. If there is only one section, it gets no text. */
  const getNullText = (section: SectionCell) => {
    // `header` isn't in `cells`, so `indexOf` returns -1 and `next` is the first cell, which is
    // the one right below it. If `next` is missing, the section ends the list and has no items.
    const next = cells[cells.indexOf(section) + 1];
    const isEmpty = next ? next.type === 'CELL_SECTION' : section !== header;
    return isEmpty ? section.nullText : undefined;
  };

  const apply = (moved: Cell[], { from, to }: Move) => {
    setCells(moved);
    // `cells` is still the order before the move here, because `setCells` only affects the next
    // render. `getMoveEvent` needs that old order to find where the item came from.
    onMovedItem?.({ nativeEvent: getMoveEvent(cells, from, to) });
  };
  // Titles count as places too, so one step down from the end of a section leads to the start of
  // the next. `to in cells` is false for -1 and for the length of the list, so a step beyond
  // either end does nothing.
  const moveBy = (item: Cell, places: number) => {
    const from = cells.indexOf(item);
    const to = from + places;
    if (to in cells) apply(moveRow(cells, { from, to }), { from, to });
  };

  return (
    <View style={[styles.container, style]}>
      <ReorderList
        contentContainerStyle={{ paddingBottom: bottom }}
        data={cells}
        ItemSeparatorComponent={Separator}
        keyExtractor={({ key }) => key}
        ListHeaderComponent={cellHeader({ item: header, nullText: getNullText(header) })}
        onMove={apply}
        renderItem={({ item, drag }) =>
          item.type === 'CELL_ITEM'
            ? cellItem({ item, pickUp: drag, moveBy: (places) => moveBy(item, places) })
            : cellHeader({ item, nullText: getNullText(item) })
        }
      />
    </View>
  );
};

/**
 * The items need a background of their own: the dragged row is drawn over the others, which would
 * otherwise show through.
 */
const styles = StyleSheet.create({
  container: { flex: 1 },
  header: { paddingTop: 20, backgroundColor: white },
  sectionTitle: { paddingVertical: 4, marginLeft: 13, fontSize: 13, fontWeight: 'bold', color: dark },
  nullText: { paddingTop: 5, paddingHorizontal: 13, paddingBottom: 20, fontSize: 13, color: gray3 },
  item: {
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    backgroundColor: white,
  },
  title: { flexShrink: 1, marginLeft: 13, fontSize: 17, fontWeight: 'normal', color: dark },
  handle: { width: 48, height: 48, paddingRight: 16, alignItems: 'center', justifyContent: 'center' },
});
