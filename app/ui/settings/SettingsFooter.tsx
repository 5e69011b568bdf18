/*
 * Puts the app's version below a settings list, with space above and below.
 */
import { StyleSheet, View } from 'react-native';
import { AppVersion } from '@/ui/settings/AppVersion';

export const SettingsFooter = () => (
  <View style={styles.footer}>
    <AppVersion />
  </View>
);

const styles = StyleSheet.create({ footer: { paddingVertical: 24 } });
