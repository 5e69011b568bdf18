import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { Card } from '@/ui/form/Card';
import { BackButton } from '@/ui/navbar/BackButton';
import { Header } from '@/ui/navbar/Header';
import { SettingsListReimagine } from '@/ui/settings/reimagine/SettingsListReimagine';
import { SettingsListWithHooks } from '@/ui/settings/SettingsListWithHooks';
import type { SettingsSection } from '@/ui/settings/types';

type Props = { title?: string; header?: ReactNode; children: ReactNode };

/** The frame of a settings screen, for the classic and the redesigned look. */
export const SettingsPage = ({ title, header, children }: Props) => (
  <View style={styles.page}>
    {header ?? <Header headerLeft={<BackButton />} headerTitle={title} />}
    <Card style={useFeatureFlags().allowTotalRedesign ? styles.redesigned : styles.classic}>{children}</Card>
  </View>
);

export const SettingsListPage = ({ title, sections }: { title: string; sections: SettingsSection[] }) => {
  const List = useFeatureFlags().allowTotalRedesign ? SettingsListReimagine : SettingsListWithHooks;
  return (
    <SettingsPage title={title}>
      <List data={sections} />
    </SettingsPage>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1 },
  classic: { backgroundColor: colorTable.colors.settingsBackground },
  redesigned: { backgroundColor: colorTable.colors.settingsBackgroundReimagine },
});
