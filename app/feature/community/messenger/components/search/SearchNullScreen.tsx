import { Keyboard, Pressable, StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import type { NullScreenType } from '@/ui/nullScreen/types';

/** Covers the list of threads if the search has no results. */
export const SearchNullScreen = ({ type, onRetry }: { type: NullScreenType; onRetry?: () => void }) => (
  <Pressable accessible={false} tabIndex={-1} onPress={Keyboard.dismiss} style={styles.cover}>
    <NullScreen onRetry={onRetry} type={type} />
  </Pressable>
);

const styles = StyleSheet.create({
  cover: { ...StyleSheet.absoluteFill, backgroundColor: colorTable.colors.white },
});
