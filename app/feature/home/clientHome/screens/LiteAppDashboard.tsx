import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { colors } from '@/common/theme/colors';
import { HideTalkingHead } from '@/feature/community/chatHead/components/HideTalkingHead';
import { HomeSections } from '@/feature/home/clientHome/components/HomeSections';
import type { HomeSection } from '@/feature/home/clientHome/types';
import { orientation } from '@/platform/orientation/orientation';
import { setToDefaultOrientation } from '@/ui/screen/orientation';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';

/** The home screen of members whose club offers only the access card. It stays in portrait orientation for the scanner. */
export const LiteAppDashboard = ({ sections }: { sections: readonly HomeSection[] }) => {
  useEffect(() => {
    orientation.lockToPortrait();
    return setToDefaultOrientation;
  }, []);
  return (
    <ScrollView contentContainerStyle={styles.content} style={styles.screen}>
      <HomeSections sections={sections} />
      <HideTalkingHead />
    </ScrollView>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  content: { ...column, paddingBottom: 32 },
});
