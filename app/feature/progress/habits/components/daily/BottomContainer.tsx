import type { ReactNode } from 'react';
import { View } from 'react-native';

/** The bottom part of a daily item's page: 4 of 10 shares of its height. */
export const BottomContainer = ({ children }: { children?: ReactNode }) => <View style={{ flex: 4 }}>{children}</View>;
