/*
 * Provides the building blocks that both nutrient tables share, so their row heights, column
 * widths and text styles match. The parts hang on the table component itself, and the roles on the
 * views describe them to screen readers as a table.
 */
import { memo, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const NutrientsTableRow = ({ isTitle = false, children }: { isTitle?: boolean; children: ReactNode }) => (
  <View role="row" style={[styles.row, isTitle && styles.titleRow]}>
    {children}
  </View>
);

/**
 * Without a flag a column takes 22% of the width. If both flags are set, `isLarge` wins because
 * its style comes last.
 */
type ColumnProps = { isBig?: boolean; isLarge?: boolean; children?: ReactNode };

const NutrientsTableColumn = ({ isBig = false, isLarge = false, children }: ColumnProps) => (
  <View role="cell" style={[styles.column, isBig && styles.big, isLarge && styles.large]}>
    {children}
  </View>
);

type TextProps = {
  value: string;
  isTitle?: boolean;
  /** The sign between this column and the next: "-" or "=". */
  endMark?: string;
  /**
   * The values double as keys of `styles`, so a new one needs a style of the same name. Null or
   * undefined keeps the normal colour.
   */
  type?: 'below' | 'match' | 'over' | null;
};

/**
 * The props are plain values, so `memo` can skip a text whose props are equal.
 */
const NutrientsTableText = memo(({ value, isTitle = false, endMark, type }: TextProps) => (
  <>
    <AnimatedLabel style={[isTitle ? styles.title : styles.value, type && styles[type]]}>{value}</AnimatedLabel>
    {endMark && <AnimatedLabel style={styles.endMark}>{endMark}</AnimatedLabel>}
  </>
));

const Table = ({ children }: { children: ReactNode }) => (
  <View role="table" style={styles.table}>
    {children}
  </View>
);

/** A table of nutrients, with the components for its rows, columns and texts. */
export const NutrientsTable = Object.assign(Table, { NutrientsTableRow, NutrientsTableColumn, NutrientsTableText });

const { dark, gray, green3, orange2, pink } = colorTable.colors;

/**
 * A name of 34% and three columns of 22% fill the row exactly. The end mark is positioned
 * absolutely, so it doesn't move the value beside it.
 */
const styles = StyleSheet.create({
  table: { width: '100%' },
  row: { flexDirection: 'row', height: 48 },
  titleRow: { height: 36 },
  column: { justifyContent: 'center', width: '22%' },
  big: { width: '34%' },
  large: { width: '56%' },
  title: { fontSize: 13, color: gray },
  value: { fontSize: 17, fontWeight: '500', color: dark },
  below: { color: green3 },
  over: { color: pink },
  match: { color: orange2 },
  endMark: { position: 'absolute', right: 16, fontSize: 17, color: gray },
});
