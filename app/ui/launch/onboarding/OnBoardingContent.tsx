/*
 * Fills the height that its parent leaves and insets only the top edge, because `OnBoardingFooter`
 * insets the bottom one.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

/** The layout of an onboarding page: a centred column. */
export const OnBoardingContent = ({ children }: { children: ReactNode }) => (
  <SafeAreaView edges={['top']} style={styles.content}>
    {children}
  </SafeAreaView>
);

const styles = StyleSheet.create({
  content: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingVertical: 20 },
});
