import type { PictureTable } from '../types';

export default {
  login: {
    logo: { drawing: 'quillmoorBar.svg', size: [200, 52], color: '#0F70D7' },
    user: 'solid/user',
    business: 'solid/building',
    password: 'solid/lock',
  },
} satisfies PictureTable;
