import { lazyScreen } from '@/common/navigation/lazyScreen';

/** Nobody opens a sheet before the first screen is there, and its gestures are a large part of the code. */
export const OpenSheet = lazyScreen(() => import('@/ui/sheets/base/OpenSheet'), 'OpenSheet');
