import { StyleSheet } from 'react-native';

/** The possible heights of a section's heading. */
export const ListSize = { Small: 'small', Medium: 'medium', Large: 'large', Dynamic: 'dynamic' } as const;
export type ListSize = (typeof ListSize)[keyof typeof ListSize];

export const sectionHeights = StyleSheet.create({
  small: { height: 30 },
  medium: { height: 48 },
  large: { height: 56 },
  dynamic: { minHeight: 36 },
});
