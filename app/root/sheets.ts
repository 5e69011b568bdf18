import type { ComponentType } from 'react';
import { lazyScreen } from '@/common/navigation/lazyScreen';
import { Summary } from '@/feature/progress/celebration/components/Summary';

/**
 * The sheets that features can open, from the lowest to the highest. Their code is loaded after the first screen has appeared.
 */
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
  // This sheet isn't loaded on demand, because it must listen for events from the start. It loads its content later.
  Summary,
];
