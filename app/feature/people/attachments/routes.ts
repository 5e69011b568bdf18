import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  AttachmentPhotoDialog: {
    screen: lazyScreen(() => import('./screens/AttachmentPhotoDialog'), 'AttachmentPhotoDialog'),
    options: { title: 'Photo' },
  },
};
