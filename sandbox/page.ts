import { readFileSync } from 'node:fs';
import { Download } from './api';

const files = {
  Outfit: {
    400: '@expo-google-fonts/outfit/400Regular/Outfit_400Regular.ttf',
    700: '@expo-google-fonts/outfit/700Bold/Outfit_700Bold.ttf',
  },
  Mulish: {
    400: '@expo-google-fonts/mulish/400Regular/Mulish_400Regular.ttf',
    700: '@expo-google-fonts/mulish/700Bold/Mulish_700Bold.ttf',
  },
};

/** Returns the CSS of one of the app's fonts. It contains the font files, because a page in an iframe can't load them. */
export const typeface = (family: keyof typeof files) =>
  Object.entries(files[family])
    .map(([weight, file]) => {
      const data = readFileSync(require.resolve(file), 'base64');
      return `@font-face { font-family: ${family}; font-weight: ${weight}; src: url(data:font/ttf;base64,${data}) }`;
    })
    .join('\n');

/** A page of the app maker's web site. */
export const page = (title: string, content: string) => ({
  open: true as const,
  handle: () =>
    new Download(
      'text/html; charset=utf-8',
      `<!doctype html><html lang="en"><meta name="viewport" content="width=device-width"><title>${title}</title>
<style>
  ${typeface('Outfit')}
  body { font: 17px/1.5 Outfit, sans-serif; max-width: 36em; margin: 2.5em auto; padding: 0 1.25em; color: #1e2833 }
  h1 { font-size: 1.7em; line-height: 1.2 }
  h2 { font-size: 1.1em; margin: 1.5em 0 0 }
  h2 + p { margin-top: .25em }
</style>
<body><h1>${title}</h1>${content}`,
    ),
});
