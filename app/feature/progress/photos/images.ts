import type { PoseName } from '@/feature/progress/photos/types';

export const photoListImages = {
  nullFemale: require('@/assets/made/photos/nullFemale.png'),
  nullMale: require('@/assets/made/photos/nullMale.png'),
};
export const photoListIcons = { camera: require('@/assets/made/photos/camera.png') };
export const photoDialogImages = { photoScheduled: require('@/assets/made/photos/photoScheduled.png') };
export const uploadImage = require('@/assets/made/photos/upload.png');

export const cameraImages = {
  timer: require('@/assets/made/photos/timer.png'),
  guides: require('@/assets/made/photos/guides.png'),
  cameraSwitch: require('@/assets/made/cameraControls/switch-camera.png'),
};
export const tiltHintImages = {
  toLandscape: require('@/assets/made/photos/toLandscape.png'),
  toPortrait: require('@/assets/made/photos/toPortrait.png'),
};

const silhouettes = {
  female: {
    front: require('@/assets/made/photos/frontFemale.png'),
    side: require('@/assets/made/photos/sideFemale.png'),
    back: require('@/assets/made/photos/backFemale.png'),
  },
  male: {
    front: require('@/assets/made/photos/frontMale.png'),
    side: require('@/assets/made/photos/sideMale.png'),
    back: require('@/assets/made/photos/backMale.png'),
  },
};
/** Returns the outline that shows how to stand. */
export const pickImage = (pose: PoseName, sex?: string) => silhouettes[sex === 'male' ? 'male' : 'female'][pose];
