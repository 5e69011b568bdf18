import type { PictureTable } from '../types';

const white = '#FFFFFF';

export default {
  edition: {
    splash: { drawing: 'splashScene.svg', size: [240, 519] },
    northsideTall: { drawing: 'northsideTall.svg', size: [280, 276], color: white },
    northsideBar: { drawing: 'northsideBar.svg', size: [300, 78], color: white },
    quillmoorTall: { drawing: 'quillmoorTall.svg', size: [280, 276], color: white },
    quillmoorBar: { drawing: 'quillmoorBar.svg', size: [300, 78], color: white },
  },
} satisfies PictureTable;
