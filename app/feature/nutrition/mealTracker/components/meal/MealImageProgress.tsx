import type { ReactElement } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { ProgressRing } from '@/ui/list/selectable/ProgressRing';

type Props = {
  /** The progress of the upload in percent. `null` or missing if there is no upload. */
  progress?: number | null;
  progressSize?: number;
  children?: ReactElement;
  containerStyle?: StyleProp<ViewStyle>;
};

/** Covers the photo of a meal during its upload. */
export const MealImageProgress = ({ progress, progressSize = 24, children, containerStyle }: Props) => {
  const { barColor } = useTheme().progressBar;
  return (
    <View style={[styles.frame, containerStyle]}>
      {children}
      {typeof progress === 'number' && (
        <View aria-valuenow={progress} role="progressbar" style={styles.cover}>
          <ProgressRing color={barColor} progress={progress / 100} size={progressSize} thickness={3} />
        </View>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  frame: { width: '100%', height: '100%' },
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colorTable.colors.photoWithOpacity,
  },
});
