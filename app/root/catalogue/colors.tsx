import { StyleSheet, View } from 'react-native';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import { Scp } from '@/ui/text/Typography';

/** Lists all colours of an object and its nested objects, each with its path as name. */
const listed = (table: object): [name: string, color: string][] =>
  Object.entries(table).flatMap(([name, value]) =>
    typeof value === 'string'
      ? [[name, value]]
      : listed(value).map(([inner, color]): [string, string] => [`${name} ${inner}`, color]),
  );

/** Each colour covers a white and a black half, which shows whether it is translucent. */
const swatchesOf = (table: object) => () => (
  <View style={styles.grid}>
    {listed(table).map(([name, color]) => (
      <View key={name} style={styles.item}>
        <View style={styles.ground}>
          <View style={styles.black} />
          <View style={[StyleSheet.absoluteFill, { backgroundColor: color }]} />
        </View>
        <Scp>{name}</Scp>
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 12, paddingHorizontal: 16 },
  item: { width: 80 },
  ground: {
    height: 40,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 8,
    borderColor: colors.gray[500],
    overflow: 'hidden',
  },
  black: { width: '50%', height: '100%', alignSelf: 'flex-end', backgroundColor: colors.black },
});

const { colors: named, platformTopPadding: _, ...groups } = colorTable;

export const entries: CatalogueEntry[] = [
  { title: 'Shades', Component: swatchesOf(colors) },
  { title: 'Named colours', Component: swatchesOf(named) },
  { title: 'Colours of features', Component: swatchesOf(groups) },
];
