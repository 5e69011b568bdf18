import type { ReactNode } from 'react';
import * as Group from '@/common/group/selectors';
import { useAppSelector } from '@/core/store/select';
import { FontScalingProvider } from '@/ui/text/FontScalingProvider';

/** Makes the texts of a screen follow the device's font size, if the business has turned this on. */
export const FeatureFlagAccessibility = ({ children }: { children: ReactNode }) => (
  <FontScalingProvider fontScalingEnabled={useAppSelector(Group.isAccessibilityOptionOn)}>
    {children}
  </FontScalingProvider>
);
