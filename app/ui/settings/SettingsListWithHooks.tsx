/*
 * Renders sections of settings in the classic look. `findVisible` first drops what is hidden, then
 * each entry is drawn either by its section's `draw` or as a `Row`, which translates the list's
 * data into the props of `SettingsItem`. The caller's header and footer reach `SectionList`
 * through the spread.
 */
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListSection } from '@/ui/list/ListSection';
import { SectionList } from '@/ui/screen/SectionList';
import { SettingsItem } from '@/ui/settings/SettingsItem';
import type { SettingsListProps, SettingsRow } from '@/ui/settings/types';
import { findVisible, type VisibleSection } from '@/ui/settings/visibleSections';

/**
 * The item reports a boolean, but the list's callback gets the row's name, so the caller works out
 * the new state itself. The string "true" becomes a boolean here, because the classic item
 * compares with `true`.
 */
const Row = ({ name = '', icon, imageIcon, value, switchType, onToggleSwitch, paddingBottom, ...row }: SettingsRow) => (
  <View style={paddingBottom && styles.endOfGroup}>
    <SettingsItem
      {...row}
      glyph={icon}
      icon={imageIcon}
      onToggleSwitch={() => onToggleSwitch?.(name)}
      switchType={switchType}
      title={name}
      value={switchType ? value === 'true' : value}
    />
  </View>
);

const Head = ({ section }: { section: VisibleSection }) =>
  section.hideHeaderSection ? null : <ListSection action={section.action} title={section.title} />;

/** The classic list of settings, with sections. It takes the same data as `SettingsListReimagine`. */
export const SettingsListWithHooks = ({ data, ...rest }: SettingsListProps) => {
  // Depends on the identity of `data`: an array changed in place would keep showing the old rows.
  const sections = useMemo(() => findVisible(data), [data]);
  return (
    <SectionList
      {...rest}
      ItemSeparatorComponent={Separator}
      keyExtractor={({ id }) => id}
      removeClippedSubviews={false}
      renderItem={({ item, section }) => (section.draw ? section.draw(item) : <Row {...item} />)}
      renderSectionHeader={({ section }) => <Head section={section} />}
      sections={sections}
      stickySectionHeadersEnabled={false}
      style={styles.list}
    />
  );
};

const Separator = () => <ListDivider offset={16} />;

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: colorTable.colors.settingsBackground },
  endOfGroup: { marginBottom: 24 },
});
