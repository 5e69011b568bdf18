/*
 * Renders a fold bar with its content above it. The component is controlled: it keeps no open
 * state of its own, so a press just calls `onCollapserPress`, and the parent has to pass a new
 * `opened` before anything changes.
 */
import type { ReactNode } from 'react';
import { ActivityIndicator, Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { Touchable } from '@/ui/buttons/Touchable';
import { foldArrowImages } from '@/ui/list/reimagine/images';

type Props = {
  opened: boolean;
  /** Whether the content is loading. */
  loading?: boolean;
  onCollapserPress: () => void;
  children?: ReactNode;
};

const { showLess, showMore } = strings.buttons;

/** Shows or hides the details of a meal. */
export const MealItemCollapserBar = ({ opened, loading = false, onCollapserPress, children }: Props) => {
  const { barColor } = useTheme().progressBar;
  // Closing unmounts the children instead of hiding them, so state they hold is lost. While
  // loading, a spinner replaces the arrow and presses are disabled, but the content stays visible
  // if `opened` is true.
  return (
    <View>
      {opened && children}
      <Touchable
        accessibilityLabel={opened ? showLess : showMore}
        accessibilityState={{ expanded: opened, busy: loading }}
        disabled={loading}
        onPress={onCollapserPress}
        style={styles.bar}
      >
        {loading ? (
          <ActivityIndicator color={barColor} size="small" />
        ) : (
          <Image source={foldArrowImages.icArrowDown} style={[styles.arrow, opened && styles.up]} />
        )}
      </Touchable>
    </View>
  );
};

const styles = StyleSheet.create({
  bar: { alignItems: 'center', justifyContent: 'center', height: 32 },
  arrow: { width: 14, height: 7, tintColor: colorTable.colors.gray },
  up: { transform: [{ rotate: '180deg' }] },
});
