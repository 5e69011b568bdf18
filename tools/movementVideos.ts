/**
 * Makes the videos that the sandbox serves for the tests of the movement screen. Needs ffmpeg.
 * After a change: npx tsx tools/movementVideos.ts
 */
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import path from 'node:path';
import { Resvg } from '@resvg/resvg-js';
import { drawMovement, movements } from './pictures/movement';

const SECONDS = 6;
const FRAMES_A_SECOND = 15;
/** There and back, with a rest at either end. */
const shareAt = (second: number) => Math.min(Math.max(0.5 - 0.8 * Math.cos((second / 3) * 2 * Math.PI), 0), 1);

const make = async () => {
  for (const [name, movement] of Object.entries(movements)) {
    const file = path.join(__dirname, `../sandbox/files/movement-${name}.mp4`);
    const encoding = `-y -loglevel error -f image2pipe -framerate ${FRAMES_A_SECOND} -i - -c:v libx264 -preset veryslow -crf 32 -pix_fmt yuv420p -movflags +faststart`;
    const ffmpeg = spawn('ffmpeg', [...encoding.split(' '), file], { stdio: ['pipe', 'inherit', 'inherit'] });
    for (let frame = 0; frame < SECONDS * FRAMES_A_SECOND; frame++) {
      const picture = new Resvg(drawMovement(movement, shareAt(frame / FRAMES_A_SECOND))).render().asPng();
      if (!ffmpeg.stdin.write(picture)) await once(ffmpeg.stdin, 'drain');
    }
    ffmpeg.stdin.end();
    await once(ffmpeg, 'close');
  }
};

make();
