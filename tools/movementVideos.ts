/**
 * Makes the videos for the tests on the movement screen and for the exercise library, which the sandbox serves. Needs ffmpeg.
 * Run it after a change: npx tsx tools/movementVideos.ts
 */
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import path from 'node:path';
import { Resvg } from '@resvg/resvg-js';
import { exercises } from './pictures/exercises';
import { drawMovement, type Movement, movements } from './pictures/movement';

const FRAMES_A_SECOND = 15;
/** The progress of a movement that goes there and back in three seconds, with a pause at both ends. */
const shareAt = (second: number) => Math.min(Math.max(0.5 - 0.8 * Math.cos((second / 3) * 2 * Math.PI), 0), 1);

const make = async (name: string, movement: Movement, seconds: number, width: number, isWoman = false) => {
  const file = path.join(__dirname, `../sandbox/files/${name}.mp4`);
  const encoding = `-y -loglevel error -f image2pipe -framerate ${FRAMES_A_SECOND} -i - -c:v libx264 -preset veryslow -crf 32 -pix_fmt yuv420p -movflags +faststart`;
  const ffmpeg = spawn('ffmpeg', [...encoding.split(' '), file], { stdio: ['pipe', 'inherit', 'inherit'] });
  for (let frame = 0; frame < seconds * FRAMES_A_SECOND; frame++) {
    const svg = drawMovement(movement, shareAt(frame / FRAMES_A_SECOND), isWoman);
    const picture = new Resvg(svg, { fitTo: { mode: 'width', value: width } }).render().asPng();
    if (!ffmpeg.stdin.write(picture)) await once(ffmpeg.stdin, 'drain');
  }
  ffmpeg.stdin.end();
  await once(ffmpeg, 'close');
};

const makeAll = async () => {
  for (const [name, movement] of Object.entries(movements)) await make(`movement-${name}`, movement, 6, 640);
  for (const [name, movement] of Object.entries(exercises)) {
    await make(`exercise-${name}-female`, movement, 3, 480, true);
    await make(`exercise-${name}-male`, movement, 3, 480);
  }
};

makeAll();
