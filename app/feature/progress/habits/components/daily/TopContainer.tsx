import type { ReactNode } from 'react';
import { View } from 'react-native';

/** The upper part of a daily item's page: 60 percent of the height. */
export const TopContainer = ({ children }: { children?: ReactNode }) => (
  <View style={{ flex: 6, justifyContent: 'center' }}>{children}</View>
);
