import type { ComponentType } from 'react';
import { lazyScreen } from '@/common/navigation/lazyScreen';

/** The sheets that features open through their channels, from the bottom to the top. Their code comes behind the first screen. */
export const sheets: readonly ComponentType[] = [
  lazyScreen(() => import('@/feature/developerTools/components/ExampleSheet'), 'ExampleSheet'),
  lazyScreen(() => import('@/ui/serving/ServingFractionsPickerSheet'), 'ServingFractionsPickerSheet'),
  lazyScreen(() => import('@/feature/summary/components/Summary'), 'Summary'),
];
