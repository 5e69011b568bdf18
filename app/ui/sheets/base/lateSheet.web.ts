import { lazyScreen } from '@/common/navigation/lazyScreen';

/**
 * Loaded later, because the gestures of a sheet are a large part of the code. No sheet opens before the first screen is there.
 */
export const OpenSheet = lazyScreen(() => import('@/ui/sheets/base/OpenSheet'), 'OpenSheet');
