/*
 * Lists the extension tokens in the store and lets a developer request them by hand. The button
 * only dispatches the request. The list changes when the selected extension config does, so the
 * screen needs no state of its own.
 */
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { getExtToken } from '@/common/extensions/actions';
import { getExtensionConfig } from '@/common/extensions/selectors';
import { useTheme } from '@/common/theme/theme';
import { useAppSelector } from '@/core/store/select';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { BackButton } from '@/ui/navbar/BackButton';
import { Header } from '@/ui/navbar/Header';
import { ScrollView } from '@/ui/screen/ScrollView';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** A screen for developers. It lists the extensions' tokens with their expiry dates, but never shows the tokens themselves. */
export function ExtensionTokensScreen() {
  const dispatch = useDispatch();
  const { backgroundColor } = useTheme();
  // The keys are extension ids, which also serve as React keys below. The token must stay reduced
  // to "held" or "missing" before it reaches a label; an empty one counts as missing.
  const { extensionUserTokens } = useAppSelector(getExtensionConfig);
  return (
    <View style={[styles.screen, { backgroundColor }]}>
      <Header headerLeft={<BackButton />} headerTitle="Extension tokens" />
      <ScrollView contentContainerStyle={styles.content}>
        <PrimaryButton text="get extension Token" onPress={() => dispatch(getExtToken())} />
        {Object.entries(extensionUserTokens).map(([extID, { name, token, expiryDate }]) => (
          <View key={extID}>
            <AnimatedLabel>{`extID ${extID}`}</AnimatedLabel>
            <AnimatedLabel>{`name ${name}`}</AnimatedLabel>
            <AnimatedLabel>{`token ${token ? 'held' : 'missing'}`}</AnimatedLabel>
            <AnimatedLabel>{`expiryDate ${expiryDate}`}</AnimatedLabel>
          </View>
        ))}
      </ScrollView>
    </View>
  );
}

/**
 * The gap separates the button and the entries. The labels of one entry stay together, because
 * they share a single child view.
 */
const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { gap: 16, padding: 16 },
});
