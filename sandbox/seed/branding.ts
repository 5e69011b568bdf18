import { Resvg } from '@resvg/resvg-js';
import type { Seed } from '../business';

const RED = '#8C1C2B';
const fontFile = require.resolve('@expo-google-fonts/outfit/800ExtraBold/Outfit_800ExtraBold.ttf');

const draw = (width: number, height: number, content: string) => {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" fill="#FFF"
    font-family="Outfit" font-weight="800" text-anchor="middle">${content}</svg>`;
  const fitTo = { mode: 'width', value: width * 2 } as const;
  return new Resvg(svg, { fitTo, font: { fontFiles: [fontFile], loadSystemFonts: false } }).render().asPng();
};
const background = `<rect width="100%" height="100%" fill="${RED}"/>`;
const corner = (x: number, y: number, size: number, opacity = 1) =>
  `<path transform="translate(${x} ${y}) scale(${size})" opacity="${opacity}" d="M0 0h10v10h-3.5v-6.5h-6.5z"/>`;

const drawPictures = () => ({
  icon: draw(64, 64, background + corner(18, 18, 2.8)),
  tallLogo: draw(
    280,
    276,
    `${corner(100, 40, 8)}<text x="140" y="190" font-size="46">CORNER</text><text x="140" y="236" font-size="46">GYM</text>`,
  ),
  topBarLogo: draw(200, 44, `${corner(14, 13, 1.8)}<text x="114" y="30" font-size="22">CORNER GYM</text>`),
  splashScreen: draw(390, 844, background + corner(-60, 430, 42, 0.08) + corner(170, -120, 38, 0.08)),
});
let pictures: ReturnType<typeof drawPictures> | undefined;

/** Corner Gym has its own edition of the app. Its members see the gym's colours and images in the standard edition too. */
export const seedBranding: Seed = ({ files, groups }) => {
  pictures ??= drawPictures();
  const assets = Object.entries(pictures).map(([name, content]) => {
    files.push({ type: 'image/png', content, modified: Date.now(), data: { attachTo: 30, attachType: 'branding' } });
    return [name, { id: files.length }];
  });
  const gym = groups[30];
  const text = { color: '#FFF', disabledColor: '#FFF' };
  const button = { backgroundColor: RED, backgroundColorDisabled: `${RED}33`, text };
  gym.themes = {
    topBarColor: RED,
    splashBackground: '#000',
    overlay: { opacity: 0.9 },
    primaryColor: RED,
    accentColor: RED,
    buttons: { general: button, primary: button, link: { text: { color: RED, disabledColor: `${RED}33` } } },
    icons: { general: { color: RED, disabledColor: RED } },
    progressBar: { barColor: RED },
  };
  gym.addons = {
    ...gym.addons,
    whiteLabel: { status: 'published', name: 'Corner Gym', assets: Object.fromEntries(assets), assetsVersion: 1 },
  };
};
