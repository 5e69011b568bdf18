import type { ReactNode } from 'react';
import { View } from 'react-native';

/** The top part of a daily item's page: 6 of 10 shares of its height. */
export const TopContainer = ({ children }: { children?: ReactNode }) => (
  <View style={{ flex: 6, justifyContent: 'center' }}>{children}</View>
);
