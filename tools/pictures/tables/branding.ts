import type { PictureTable } from '../types';

export default {
  branding: {
    appIcon: { drawing: 'appIcon.svg', size: 512 },
    logoMark: { drawing: 'logoMark.svg', size: 96, color: '#1F8FF0' },
    logoMarkWhite: { drawing: 'logoMark.svg', size: 96, color: '#FFFFFF' },
  },
} satisfies PictureTable;
