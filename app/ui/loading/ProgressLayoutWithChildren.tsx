import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { GreyRows } from '@/ui/loading/GreyRows';
import { ProgressLayoutOverlay } from '@/ui/loading/ProgressLayoutOverlay';

type Props = ComponentProps<typeof ProgressLayoutOverlay> & {
  /** The list has no rows yet. Grey rows are shown while it loads the first ones. */
  isEmpty?: boolean;
  children?: ReactNode;
};

/** Fills its parent with a list, and shows above it which part is loading. */
export const ProgressLayoutWithChildren = ({ children, isEmpty = false, ...progress }: Props) => (
  <View style={styles.layout}>
    {children}
    {isEmpty && progress.refreshing ? (
      <View style={styles.cover}>
        <GreyRows />
      </View>
    ) : (
      <ProgressLayoutOverlay {...progress} />
    )}
  </View>
);

const styles = StyleSheet.create({
  layout: { flex: 1 },
  cover: { ...StyleSheet.absoluteFill, backgroundColor: colorTable.colors.white },
});
