import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  ImageCropper: { getComponent: () => require('./screens/ProfileIconCropper').ProfileIconCropper },
};
