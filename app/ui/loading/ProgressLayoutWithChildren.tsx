import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ProgressLayoutOverlay } from '@/ui/loading/ProgressLayoutOverlay';

type Props = ComponentProps<typeof ProgressLayoutOverlay> & { children?: ReactNode };

/** Fills its parent with a list, and tells over it what of the list is being loaded. */
export const ProgressLayoutWithChildren = ({ children, ...progress }: Props) => (
  <View style={styles.layout}>
    {children}
    <ProgressLayoutOverlay {...progress} />
  </View>
);

const styles = StyleSheet.create({ layout: { flex: 1 } });
