/*
 * Shows one icon in all named sizes, and then every icon with its name. Both lists are read from
 * the objects themselves, so a new size or icon appears here without a change.
 */
import { StyleSheet, View } from 'react-native';
import { colors } from '@/common/theme/colors';
import { icons } from '@/common/theme/icons';
import { Icon, IconSize } from '@/ui/images/icon/Icon';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import { Scp } from '@/ui/text/Typography';

/**
 * The two check marks have the same box of 32 points, but the second is drawn at half the size.
 */
const Sizes = () => (
  <View style={styles.row}>
    {Object.values(IconSize).map((size) => (
      <Icon icon={icons.fadDumbbell} iconSize={size} key={size} />
    ))}
    <Icon icon={icons.faCheck} color={colors.green[600]} iconSize={IconSize.Large} />
    <Icon icon={icons.faCheck} color={colors.green[600]} iconSize={IconSize.Large} transform="shrink-8" />
  </View>
);

const All = () => (
  <View style={styles.row}>
    {Object.entries(icons).map(([name, icon]) => (
      <View key={name} style={styles.named}>
        <Icon icon={icon} iconSize={IconSize.Medium} />
        <Scp numberOfLines={2} style={styles.name}>
          {name}
        </Scp>
      </View>
    ))}
  </View>
);

/**
 * The fixed cell keeps the icons in even columns, however long their names are.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 16, paddingHorizontal: 16 },
  named: { width: 78, height: 58, alignItems: 'center', gap: 4 },
  name: { textAlign: 'center' },
});

export const entries: CatalogueEntry[] = [
  { title: 'Sizes', Component: Sizes },
  { title: 'All icons', Component: All },
];
