import type { ComponentType } from 'react';
import { lazyScreen } from '@/common/navigation/lazyScreen';
import { Summary } from '@/feature/progress/celebration/components/Summary';

/** The sheets that features open through their channels, from the bottom to the top. Their code comes behind the first screen. */
export const sheets: readonly ComponentType[] = [
  lazyScreen(() => import('@/feature/home/developerTools/components/ExampleSheet'), 'ExampleSheet'),
  lazyScreen(
    () => import('@/feature/nutrition/mealTracker/components/serving/ServingFractionsPickerSheet'),
    'ServingFractionsPickerSheet',
  ),
  lazyScreen(() => import('@/ui/sheets/picker/PickerSheet'), 'PickerSheet'),
  lazyScreen(() => import('@/ui/sheets/picker/MultiSelectSheet'), 'MultiSelectSheet'),
  lazyScreen(() => import('@/ui/pickers/date/DatePicker'), 'DatePicker'),
  lazyScreen(
    () => import('@/feature/nutrition/mealTracker/components/food/UsdaFoodsTooltipSheet'),
    'UsdaFoodsTooltipSheet',
  ),
  lazyScreen(
    () => import('@/feature/notifications/notificationCenter/components/NotificationActionSheet'),
    'NotificationActionSheet',
  ),
  // It only listens. What it draws comes later.
  Summary,
];
