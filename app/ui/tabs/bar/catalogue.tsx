import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/common/theme/theme';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import { tabPictures } from '@/ui/tabs/bar/images';
import { TabBarIcon, TabBarIconReimagine } from '@/ui/tabs/bar/TabBarIcon';
import { Scp } from '@/ui/text/Typography';

const Icons = () => {
  const { color, inactiveColor } = useTheme().bottomBar.button.text;
  return (
    <View style={styles.grid}>
      {Object.keys(tabPictures).map((name) => (
        <View key={name} style={styles.tab}>
          <View style={styles.row}>
            {TabBarIcon(name)({ focused: false, color: inactiveColor })}
            {TabBarIcon(name)({ focused: true, color })}
            {TabBarIconReimagine(name)({ focused: true, color })}
          </View>
          <Scp>{name}</Scp>
        </View>
      ))}
    </View>
  );
};

const Unread = () => {
  const { inactiveColor } = useTheme().bottomBar.button.text;
  return (
    <View style={styles.row}>
      {[0, 3, 12, 250].map((count) => (
        <View key={count}>
          {TabBarIcon('Messenger', [{ name: 'Messenger', unread: true, count }])({
            focused: false,
            color: inactiveColor,
          })}
        </View>
      ))}
    </View>
  );
};

export const entries: CatalogueEntry[] = [
  { title: 'TabBarIcon', Component: Icons },
  { title: 'TabBarIcon, unread', Component: Unread },
];

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 16 },
  tab: { alignItems: 'center', gap: 4 },
  row: { flexDirection: 'row', gap: 24, padding: 8 },
});
