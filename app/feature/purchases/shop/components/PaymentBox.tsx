import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { ListDivider } from '@/ui/list/ListDivider';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** A box with one payment: its title, amount and payment method. */
export const PaymentBox = ({ title, children }: { title?: string; children: ReactNode }) => (
  <View style={styles.box}>
    {title && (
      <>
        <AnimatedLabel accessibilityRole="header" style={styles.title}>
          {title}
        </AnimatedLabel>
        <ListDivider />
      </>
    )}
    {children}
  </View>
);

const { dark, lightGray, white } = colorTable.colors;

const styles = StyleSheet.create({
  box: { paddingHorizontal: 16, borderWidth: 1, borderRadius: 12, borderColor: lightGray, backgroundColor: white },
  title: { paddingVertical: 12, fontSize: 16, lineHeight: 22, fontWeight: 'bold', color: dark },
});
