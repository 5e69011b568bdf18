/*
 * Provides two samples of lists with draggable rows: tiles in titled sections, and a long calendar
 * whose rows differ in height. They show two ways to own the order. `DraggableSectionList` keeps
 * it itself, so `Tiles` passes constant data and only displays the reported move. `ReorderList`
 * leaves it to its parent, so `Year` has to store the moved rows and pass them back as `data`.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { Touchable } from '@/ui/buttons/Touchable';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import { DraggableSectionList } from '@/ui/list/draggable/DraggableSectionList';
import { ReorderList } from '@/ui/list/draggable/ReorderList';
import { keepPlace } from '@/ui/list/keepPlace';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { P } from '@/ui/text/Typography';

const { dark, gray3, lightGray4, white } = colorTable.colors;

/**
 * The titles are also the ids, and these become keys in one flat list, so they must differ across
 * all sections and not just within one. The second section starts empty to show its text at once.
 */
const tiles = [
  {
    title: 'ON MY DASHBOARD',
    nullText: 'Drag a tile here to see it on your dashboard.',
    data: ['Things to do', 'Body weight', 'Steps', 'Sleep'].map((title) => ({ id: title, title })),
  },
  {
    title: 'BELOW THE FOLD',
    nullText: 'Nothing here yet. Drag tiles here that you look at now and then.',
    data: [],
  },
  {
    title: 'HIDDEN',
    nullText: 'Every tile is on your dashboard.',
    data: ['Resting heart rate', 'Calories', 'Blood pressure'].map((title) => ({ id: title, title })),
  },
];

/**
 * Sections and positions count from 0. If "Body weight" is dragged to the top of the last section,
 * the text reads "From 0.1 to 2.0".
 */
const Tiles = () => {
  const [move, setMove] = useState('');
  return (
    <View style={styles.tiles}>
      <DraggableSectionList
        data={tiles}
        onMovedItem={({ nativeEvent: { fromSection, fromPosition, toSection, toPosition } }) =>
          setMove(`From ${fromSection}.${fromPosition} to ${toSection}.${toPosition}`)
        }
      />
      <P style={styles.move}>{move}</P>
    </View>
  );
};

type Row = { key: string; text: string; detail?: string };
/**
 * Odd days get a third row, which makes 365 * 2 + 183 = 913 rows. The word in each key keeps the
 * rows of the same day apart.
 */
const year: Row[] = Array.from({ length: 365 }, (_, day) => day + 1).flatMap((day) => [
  { key: `day ${day}`, text: `Day ${day}` },
  { key: `run ${day}`, text: `Run ${day}`, detail: '5 km along the river, then stretching.\nBring water.' },
  ...(day % 2 ? [{ key: `meal ${day}`, text: `Meal plan ${day}`, detail: '1,800 kcal' }] : []),
]);

/** A calendar with one year. After a long press, an item can be dragged to another day. */
const Year = () => {
  // Only rows with a `detail` receive `drag`. The titles of the days can't be picked up, but they
  // move aside when an entry passes them.
  const [rows, setRows] = useState(year);
  return (
    <View style={styles.year}>
      <ReorderList
        data={rows}
        {...keepPlace}
        fixedRows={1}
        keyExtractor={({ key }) => key}
        onMove={setRows}
        renderItem={({ item, drag }) =>
          item.detail ? (
            <Touchable onLongPress={drag} onPress={() => {}} style={styles.entry}>
              <AnimatedLabel style={styles.entryTitle}>{item.text}</AnimatedLabel>
              <AnimatedLabel style={styles.detail}>{item.detail}</AnimatedLabel>
            </Touchable>
          ) : (
            <AnimatedLabel style={styles.day}>{item.text}</AnimatedLabel>
          )
        }
      />
    </View>
  );
};

/**
 * The lists fill their parent with `flex: 1`, so the samples need a fixed height. Without it there
 * would be no limited area to scroll in.
 */
const styles = StyleSheet.create({
  tiles: { height: 620 },
  move: { padding: 13, color: gray3 },
  year: { height: 480 },
  day: { padding: 13, fontSize: 15, fontWeight: 'bold', color: dark, backgroundColor: lightGray4 },
  entry: { gap: 2, padding: 13, backgroundColor: white },
  detail: { fontSize: 13, color: gray3 },
  entryTitle: { fontSize: 17, color: dark },
});

export const entries: CatalogueEntry[] = [
  { title: 'Items in sections', Component: Tiles },
  { title: 'A year of days', Component: Year },
];
