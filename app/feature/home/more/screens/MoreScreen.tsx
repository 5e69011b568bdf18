import { StyleSheet, View } from 'react-native';
import { strings } from '@/core/strings/strings';
import { MoreTab } from '@/feature/home/more/screens/MoreTab';
import { BackButton } from '@/ui/navbar/BackButton';
import { Header } from '@/ui/navbar/Header';

/** The same for those who have no "More" tab: the picture in the header leads here. */
export const MoreScreen = () => (
  <View style={styles.screen}>
    <Header headerLeft={<BackButton />} headerTitle={strings.mainScreen.more} />
    <MoreTab />
  </View>
);

const styles = StyleSheet.create({ screen: { flex: 1 } });
