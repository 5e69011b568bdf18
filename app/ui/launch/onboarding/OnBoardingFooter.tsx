import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

export const FOOTER_HEIGHT = 262;
export const FOOTER_HEIGHT_NO_TITLE = 189;

type Props = { children: ReactNode; hasTitle: boolean };

/** The lower part of an onboarding page. It grows upwards if the text is large. */
export const OnBoardingFooter = ({ children, hasTitle }: Props) => (
  <SafeAreaView edges={['bottom']}>
    <View style={[styles.footer, { minHeight: hasTitle ? FOOTER_HEIGHT : FOOTER_HEIGHT_NO_TITLE }]}>{children}</View>
  </SafeAreaView>
);

const styles = StyleSheet.create({
  footer: { alignItems: 'center', justifyContent: 'flex-end', paddingHorizontal: 16 },
});
