/*
 * Shows a header with a back button above one centred text, so that whoever gets to such a screen
 * can read why and leave it again.
 */
import { StyleSheet, View } from 'react-native';
import { strings } from '@/core/strings/strings';
import { BackButton } from '@/ui/navbar/BackButton';
import { Header } from '@/ui/navbar/Header';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** Stands where a screen's file is still empty. */
export const Unbuilt = () => (
  <View style={styles.screen}>
    <Header headerLeft={<BackButton />} />
    <AnimatedLabel style={styles.text}>{strings.missingScreen.text}</AnimatedLabel>
  </View>
);

const styles = StyleSheet.create({ screen: { flex: 1 }, text: { padding: 24, textAlign: 'center' } });
