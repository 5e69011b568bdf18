/*
 * Renders sections of settings in the redesigned look, inside a safe area. Hidden sections and
 * rows are removed first. A section with its own `draw` then renders its entries itself, and the
 * others go through `Row`. The props set after the spread, such as `bounces`, can't be changed by
 * the caller.
 */
import { useMemo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { colorTable } from '@/common/theme/colorTable';
import { listSectionSize, XolListSection } from '@/ui/list/reimagine/XolListSection';
import { SectionList } from '@/ui/screen/SectionList';
import { EDGE } from '@/ui/screen/safeArea';
import { SettingsItem } from '@/ui/settings/reimagine/SettingsItem';
import type { SettingsListProps, SettingsRow } from '@/ui/settings/types';
import { findVisible, type VisibleSection } from '@/ui/settings/visibleSections';

/**
 * Unlike in the classic list, `value` stays a string, because the redesigned item itself compares
 * it with "true". The boolean from the switch is dropped and the name is passed on instead.
 */
const Row = ({ name = '', onToggleSwitch, paddingBottom, ...row }: SettingsRow) => (
  <View style={paddingBottom && styles.endOfGroup}>
    <SettingsItem {...row} onToggleSwitch={() => onToggleSwitch?.(name)} title={name} />
  </View>
);

const Head = ({ section }: { section: VisibleSection }) =>
  section.hideHeaderSection ? null : (
    <XolListSection
      action={section.action}
      actionButtonStyle={styles.action}
      bottomSeparator={section.bottomSeparator}
      size={listSectionSize.Dynamic}
      title={section.title}
      topSeparator={section.topSeparator}
    />
  );

/**
 * Only the sides are inset, so the list runs on to the top and bottom edges of its frame.
 */
const edges = [EDGE.LEFT, EDGE.RIGHT];

/** The redesigned list of settings, with sections. */
export const SettingsListReimagine = ({
  data,
  listContentStyle,
  ...rest
}: SettingsListProps & { listContentStyle?: StyleProp<ViewStyle> }) => {
  // Filters again only when the caller passes another array, so changed settings must come in a
  // new one.
  const sections = useMemo(() => findVisible(data), [data]);
  return (
    <SafeAreaView edges={edges} style={styles.frame}>
      <SectionList
        {...rest}
        bounces={false}
        contentContainerStyle={listContentStyle}
        keyExtractor={({ id }) => id}
        removeClippedSubviews={false}
        renderItem={({ item, section }) => (section.draw ? section.draw(item) : <Row {...item} />)}
        renderSectionHeader={({ section }) => <Head section={section} />}
        sections={sections}
        stickySectionHeadersEnabled={false}
      />
    </SafeAreaView>
  );
};

const styles = StyleSheet.create({
  frame: { flex: 1, backgroundColor: colorTable.colors.settingsBackgroundReimagine },
  endOfGroup: { marginBottom: 24 },
  action: { marginLeft: 5 },
});
