import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { colors } from '@/common/theme/colors';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import { ScrollView } from '@/ui/screen/ScrollView';

/** Shows all components of the kit, one family at a time. For developers and for the browser tests. */
export function Catalogue({ families, first }: { families: Record<string, () => CatalogueEntry[]>; first?: string }) {
  const names = Object.keys(families);
  const [family, setFamily] = useState(first && names.includes(first) ? first : names[0]);
  return (
    <View style={styles.page}>
      {names.length > 1 && (
        <ScrollView horizontal style={styles.bar} contentContainerStyle={styles.tabs}>
          {names.map((name) => (
            <Pressable
              key={name}
              onPress={() => setFamily(name)}
              style={[styles.tab, name === family && styles.chosen]}
            >
              <Text>{name}</Text>
            </Pressable>
          ))}
        </ScrollView>
      )}
      <ScrollView key={family} contentContainerStyle={styles.entries}>
        {families[family]().map(({ title, Component }) => (
          <View key={title} style={styles.entry} testID={`catalogue/${title}`}>
            <Text style={styles.title}>{title}</Text>
            <Component />
          </View>
        ))}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  bar: { flexGrow: 0, flexShrink: 0, borderBottomWidth: StyleSheet.hairlineWidth, borderColor: colors.gray[500] },
  tabs: { padding: 8, gap: 4 },
  tab: { paddingHorizontal: 12, paddingVertical: 6, borderRadius: 16 },
  chosen: { backgroundColor: colors.blue[100] },
  entries: { paddingVertical: 16, gap: 24 },
  entry: { gap: 8 },
  title: { paddingHorizontal: 16, fontSize: 12, color: colors.gray[600] },
});
