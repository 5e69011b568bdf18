import type { ComponentType } from 'react';
import { lazyScreen } from '@/common/navigation/lazyScreen';
import { Summary } from '@/feature/summary/components/Summary';

/** The sheets that features open through their channels, from the bottom to the top. Their code comes behind the first screen. */
export const sheets: readonly ComponentType[] = [
  lazyScreen(() => import('@/feature/developerTools/components/ExampleSheet'), 'ExampleSheet'),
  lazyScreen(() => import('@/ui/serving/ServingFractionsPickerSheet'), 'ServingFractionsPickerSheet'),
  lazyScreen(() => import('@/ui/pickerSheets/PickerSheet'), 'PickerSheet'),
  lazyScreen(() => import('@/ui/pickerSheets/MultiSelectSheet'), 'MultiSelectSheet'),
  lazyScreen(() => import('@/ui/datePicker/DatePicker'), 'DatePicker'),
  lazyScreen(() => import('@/feature/mealTracker/components/food/UsdaFoodsTooltipSheet'), 'UsdaFoodsTooltipSheet'),
  lazyScreen(
    () => import('@/feature/notificationCenter/components/NotificationActionSheet'),
    'NotificationActionSheet',
  ),
  // It only listens, and what is said before it is there is lost. What it draws comes later, too.
  Summary,
];
