import type { ReactNode } from 'react';
import { View } from 'react-native';

/** The lower part of a daily item's page: 40 percent of the height. */
export const BottomContainer = ({ children }: { children?: ReactNode }) => <View style={{ flex: 4 }}>{children}</View>;
