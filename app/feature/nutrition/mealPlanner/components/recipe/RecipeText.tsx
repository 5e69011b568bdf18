/*
 * Holds the two text styles that the recipe components share. `RecipeText` takes the free width of
 * a row, so it wraps beside an icon or a badge. `RecipeDescription` doesn't grow and has a fixed
 * line height for longer text.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** The body text of a recipe. */
export const RecipeText = ({ children, title = false }: { children?: ReactNode; title?: boolean }) => (
  <AnimatedLabel style={[styles.text, title && styles.title]}>{children}</AnimatedLabel>
);
/** A text with several lines. */
export const RecipeDescription = ({ children }: { children?: string }) => (
  <AnimatedLabel style={styles.description}>{children}</AnimatedLabel>
);

const { dark } = colorTable.colors;

const styles = StyleSheet.create({
  text: { flex: 1, fontSize: 17, color: dark },
  title: { fontWeight: 'bold' },
  description: { fontSize: 17, lineHeight: 21, color: dark },
});
