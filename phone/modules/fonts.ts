import { knows, loadFont } from '../screen/text';
import { addressOf } from './addresses';

export const fonts = {
  getLoadedFonts: () => [],
  loadAsync: async (name: string, uri: string) => {
    if (!knows(name)) await loadFont(name, addressOf(uri));
  },
};
