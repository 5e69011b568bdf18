/**
 * Makes the guide video that the sandbox serves from the app's own animations. Needs ffmpeg and Chromium. Run it after a
 * change: npx tsx tools/guideVideo.ts
 */
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { readFileSync } from 'node:fs';
import path from 'node:path';
import { chromium } from 'playwright-core';
import { FRAMES, FRAMES_A_SECOND } from '@/feature/signIn/loginSequence/screens/frames';

const PICTURES_A_SECOND = 15;
const SECONDS_A_CHAPTER = 2.8;
const root = path.join(__dirname, '..');

const { appleWatchConnections, calendarSync, notifications } = FRAMES;
const chapters = [
  { file: 'onboarding_light_theme', start: calendarSync.entry.start, text: 'Your whole week on one page' },
  { file: 'onboarding_light_theme', start: notifications.entry.start, text: 'A nudge at the right moment' },
  { file: 'onboarding_light_theme', start: appleWatchConnections.entry.start, text: 'Every workout counts' },
  { file: 'lottie_thumb', start: 0, text: 'You are all set' },
];

const page = `<style>
  body { margin: 0; height: 100vh; display: grid; align-content: center; justify-items: center; gap: 24px; background: #fff }
  #art { width: 320px; height: 320px }
  p { width: 280px; height: 80px; margin: 0; font: 700 28px/36px Outfit, 'Noto Sans', sans-serif; text-align: center; color: #18222d }
</style><div id="art"></div><p></p>`;

const run = async () => {
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium' });
  const tab = await browser.newPage({ viewport: { width: 360, height: 640 }, deviceScaleFactor: 1.5 });
  await tab.setContent(page);
  await tab.addScriptTag({ path: path.join(root, 'node_modules/lottie-web/build/player/lottie_light.js') });

  const output = path.join(root, 'sandbox/files/guide.mp4');
  const encoding = `-y -f image2pipe -framerate ${PICTURES_A_SECOND} -i - -c:v libx264 -pix_fmt yuv420p -crf 26 -movflags +faststart`;
  const ffmpeg = spawn('ffmpeg', [...encoding.split(' '), output], { stdio: ['pipe', 'ignore', 'ignore'] });
  for (const { file, start, text } of chapters) {
    const animation = readFileSync(path.join(root, 'app/assets/animations', `${file}.json`), 'utf8');
    await tab.evaluate(`
      globalThis.animation?.destroy();
      document.querySelector('p').textContent = ${JSON.stringify(text)};
      animation = lottie.loadAnimation({ container: document.querySelector('#art'), autoplay: false, animationData: ${animation} })`);
    for (let picture = 0; picture < SECONDS_A_CHAPTER * PICTURES_A_SECOND; picture++) {
      // Skips the start of the scene, so that the first picture isn't empty, and stays at its last frame until the chapter
      // ends.
      const frame = start + Math.min(14 + (picture / PICTURES_A_SECOND) * FRAMES_A_SECOND, 69);
      await tab.evaluate(`animation.goToAndStop(${frame}, true)`);
      if (!ffmpeg.stdin.write(await tab.screenshot())) await once(ffmpeg.stdin, 'drain');
    }
  }
  ffmpeg.stdin.end();
  await once(ffmpeg, 'close');
  await browser.close();
};

run();
