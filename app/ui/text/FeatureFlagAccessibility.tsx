import type { ReactNode } from 'react';
import * as Group from '@/common/group/selectors';
import { useAppSelector } from '@/core/store/select';
import { FontScalingProvider } from '@/ui/text/FontScalingProvider';

/** Lets a screen's texts follow the phone's text size when the business has that switched on. */
export const FeatureFlagAccessibility = ({ children }: { children: ReactNode }) => (
  <FontScalingProvider fontScalingEnabled={useAppSelector(Group.isAccessibilityOptionOn)}>
    {children}
  </FontScalingProvider>
);
