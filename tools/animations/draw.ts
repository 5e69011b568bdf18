/** Writes the app's vector animations to app/assets/animations/. Run it after a change: npx tsx tools/animations/draw.ts */
import { writeFileSync } from 'node:fs';
import path from 'node:path';
import { type Scene, toLottie } from './lottie';
import { disclaimer } from './mealPlanner';
import { highFive, type Palette, steps, thumb, voiceLevel } from './scenes';

const light: Palette = {
  ground: '#0F70D7',
  body: '#163D73',
  screen: '#E3F0FD',
  paper: '#FFFFFF',
  ink: '#163D73',
  soft: '#C3D5E8',
  blue: '#1F77D6',
  sky: '#6CB3F6',
  orange: '#FB9A32',
  sun: '#FFCA10',
  coral: '#F2635F',
  green: '#35B779',
  white: '#FFFFFF',
};
/** Devices are bright and their screens dark, so that both are visible on a dark page. */
const dark: Palette = {
  ...light,
  ground: '#FFFFFF',
  body: '#DCE9F7',
  screen: '#17365E',
  paper: '#F4F9FF',
  ink: '#DCE9F7',
  soft: '#8EA9C6',
  blue: '#3D9BF2',
  sky: '#9CCEFA',
};

const write = (name: string, scenes: Scene[]) => {
  const frames = Math.max(...scenes.map(({ to }) => to));
  const file = path.join(__dirname, '../../app/assets/animations', `${name}.json`);
  writeFileSync(file, JSON.stringify(toLottie(name, frames, scenes)));
};

write('onboarding_light_theme', steps(light));
write('onboarding_dark_theme', steps(dark));
write('lottie_high_five', highFive(light));
write('lottie_thumb', thumb(light));
write('mealPlanDisclaimer', disclaimer(light));
write('voice_level', voiceLevel(light));
