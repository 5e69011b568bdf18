import { BarlowCondensed_400Regular } from '@expo-google-fonts/barlow-condensed/400Regular';
import { BarlowCondensed_600SemiBold } from '@expo-google-fonts/barlow-condensed/600SemiBold';
import { BarlowCondensed_700Bold } from '@expo-google-fonts/barlow-condensed/700Bold';
import { Mulish_400Regular } from '@expo-google-fonts/mulish/400Regular';
import { Mulish_400Regular_Italic } from '@expo-google-fonts/mulish/400Regular_Italic';
import { Mulish_500Medium } from '@expo-google-fonts/mulish/500Medium';
import { Mulish_700Bold } from '@expo-google-fonts/mulish/700Bold';
import { Mulish_900Black } from '@expo-google-fonts/mulish/900Black';
import { Outfit_400Regular } from '@expo-google-fonts/outfit/400Regular';
import { Outfit_500Medium } from '@expo-google-fonts/outfit/500Medium';
import { Outfit_700Bold } from '@expo-google-fonts/outfit/700Bold';
import { loadAsync } from 'expo-font';

/**
 * The font files, by the names that text styles use. Two of the families aren't the fonts that their names say, but free ones
 * that look like them.
 */
const faces = {
  'BrandonText-Regular': Outfit_400Regular,
  'BrandonText-Medium': Outfit_500Medium,
  'BrandonText-Bold': Outfit_700Bold,
  'Akrobat-Regular': BarlowCondensed_400Regular,
  'Akrobat-SemiBold': BarlowCondensed_600SemiBold,
  'Akrobat-Bold': BarlowCondensed_700Bold,
  'Mulish-Regular': Mulish_400Regular,
  'Mulish-Medium': Mulish_500Medium,
  'Mulish-Bold': Mulish_700Bold,
  'Mulish-Black': Mulish_900Black,
};
const italic = { 'Mulish-Italic': Mulish_400Regular_Italic };
export type FontFace = keyof typeof faces | keyof typeof italic;

const load = (some: Record<string, number>) =>
  Promise.allSettled(Object.entries(some).map(([name, file]) => loadAsync(name, file)));

/** Loads the fonts. Also resolves if a font fails to load; its texts then use the system's font. */
export const loadFonts = async () => {
  await load(faces);
  // Doesn't wait for italics, since no first screen uses them.
  load(italic);
};
