import { readFileSync } from 'node:fs';
import path from 'node:path';
import { Resvg, type ResvgRenderOptions } from '@resvg/resvg-js';

/** The owner of the app: its name, its square logo with a transparent background, and the colours behind the logo. */
export type Brand = { name: string; logo: string; barColor: string; controlColor: string };

/** The font for names. */
export const font: ResvgRenderOptions['font'] = {
  fontFiles: [require.resolve('@expo-google-fonts/outfit/600SemiBold/Outfit_600SemiBold.ttf')],
  loadSystemFonts: false,
  defaultFontFamily: 'Outfit',
};

const WHITE = '#FFFFFF';

type Box = { x: number; y: number; width: number; height: number };

/** Places a logo. `color` fills the parts of an SVG file that have no colour of their own. */
const place = ({ logo }: Brand, { x, y, width, height }: Box, color = WHITE, attributes = '') => {
  const isDrawing = path.extname(logo) === '.svg';
  const content = isDrawing
    ? Buffer.from(readFileSync(logo, 'utf8').replaceAll('currentColor', color))
    : readFileSync(logo);
  const type = isDrawing ? 'svg+xml' : 'png';
  const source = `data:image/${type};base64,${content.toString('base64')}`;
  return `<image x="${x}" y="${y}" width="${width}" height="${height}" href="${source}" ${attributes}/>`;
};

/** Writes the name in one line, as large as the box allows. */
const write = ({ name }: Brand, { x, y, width, height }: Box, color = WHITE) => {
  const escaped = name.replace(/[&<>]/g, (character) => `&#${character.charCodeAt(0)};`);
  const line = (placed: string) => `<g fill="${color}" ${placed}><text y="100" font-size="100">${escaped}</text></g>`;
  const drawn = new Resvg(svg(10_000, 200, line('')), { font }).getBBox();
  if (!drawn) throw new Error(`Nothing of the name ${name} can be written`);
  const scale = Math.min(width / drawn.width, height / 100);
  const [left, top] = [x + (width - drawn.width * scale) / 2, y + (height - drawn.height * scale) / 2];
  return line(`transform="translate(${left - drawn.x * scale} ${top - drawn.y * scale}) scale(${scale})"`);
};

const svg = (width: number, height: number, ...content: string[]) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${content.join('')}</svg>`;

/** The logo above the name. */
export const tallLogo = (brand: Brand) =>
  svg(
    280,
    276,
    place(brand, { x: 62, y: 16, width: 156, height: 156 }),
    write(brand, { x: 8, y: 196, width: 264, height: 52 }),
  );

/** The logo next to the name. */
export const barLogo = (brand: Brand, color?: string) =>
  svg(
    300,
    78,
    place(brand, { x: 8, y: 8, width: 62, height: 62 }, color),
    write(brand, { x: 82, y: 16, width: 210, height: 46 }, color),
  );

/** The middle of an app icon. Phones cut icons into different shapes, so the logo must stay in the middle. */
const middle: Box = { x: 20, y: 20, width: 60, height: 60 };
const light =
  '<linearGradient id="light" x2="1" y2="1"><stop stop-color="#FFF" stop-opacity=".15"/><stop offset="1" stop-opacity=".15"/></linearGradient>';

export const appIcon = (brand: Brand) =>
  svg(
    100,
    100,
    `<defs>${light}</defs><rect width="100" height="100" fill="${brand.barColor}"/><rect width="100" height="100" fill="url(#light)"/>`,
    place(brand, middle),
  );

/** The foreground of Android's app icon. The background is in the app's colour. */
export const iconMark = (brand: Brand) => svg(100, 100, place(brand, middle));

/** The icon for Android's status bar, which shows only the shape. */
export const notificationIcon = (brand: Brand) =>
  svg(
    24,
    24,
    '<filter id="white"><feColorMatrix values="0 0 0 0 1  0 0 0 0 1  0 0 0 0 1  0 0 0 1 0"/></filter>',
    place(brand, { x: 1, y: 1, width: 22, height: 22 }, WHITE, 'filter="url(#white)"'),
  );

export const logoMark = (brand: Brand) => svg(96, 96, place(brand, { x: 0, y: 0, width: 96, height: 96 }));

/** False if nothing is drawn, because an SVG file has an error or a file's extension doesn't match its type. */
export const canDraw = (logo: string) =>
  new Resvg(logoMark({ name: '', logo, barColor: WHITE, controlColor: WHITE }))
    .render()
    .pixels.some((value, index) => index % 4 === 3 && value > 0);

/** A landscape in the brand's colours, for the sign-in screens. */
export const splash = ({ barColor, controlColor }: Brand) =>
  readFileSync(path.join(__dirname, 'drawings/splashScene.svg'), 'utf8')
    .replaceAll('{bar}', barColor)
    .replaceAll('{control}', controlColor);
