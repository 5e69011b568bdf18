/**
 * Makes the sample video that the sandbox serves, a person doing jumping jacks to a beat, and its preview picture. Needs
 * ffmpeg. Run it after a change: npx tsx tools/sampleVideo.ts
 */
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { writeFileSync } from 'node:fs';
import path from 'node:path';
import { Resvg } from '@resvg/resvg-js';

/**
 * The length counts for the picture and the sound alike: 8 × 24 gives 192 frames, and the beat
 * lasts as long.
 */
const SECONDS = 8;
const FRAMES_A_SECOND = 24;
const file = path.join(__dirname, '../sandbox/files/jumpingJacks');

type Point = [x: number, y: number];
/**
 * Angles start from straight down, because y grows downwards in SVG: 0 points down, 90 right and
 * 180 up. A negative angle mirrors the limb to the left, hence the factor `side` in the calls.
 */
const from = ([x, y]: Point, length: number, degrees: number): Point => {
  const angle = (degrees * Math.PI) / 180;
  return [x + length * Math.sin(angle), y + length * Math.cos(angle)];
};
/**
 * Joining turns each inner pair into `x,y`, the form that `points` expects.
 */
const limb = (points: Point[], width: number, color: string) =>
  `<polyline points="${points.join(' ')}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;

/** Draws a frame. `spread` is 0 with the feet together and the arms down, and 1 with the feet apart and the arms up. */
const draw = (spread: number) => {
  // The body is 16 units higher in mid-jump: `hip` is 224 at spread 0 and 1, but 208 at 0.5.
  const hip = 224 - 16 * Math.sin(spread * Math.PI);
  const sides = [-1, 1].map((side) => {
    const shoulder: Point = [320 + side * 23, hip - 76];
    const elbow = from(shoulder, 38, side * (14 + spread * 122));
    const top: Point = [320 + side * 11, hip];
    const knee = from(top, 44, side * (3 + spread * 24));
    const foot = from(knee, 44, side * (1 + spread * 20));
    return { shoulder, elbow, hand: from(elbow, 34, side * (6 + spread * 160)), top, knee, foot, side };
  });
  // Later shapes cover earlier ones, so the shoe comes after the leg and the sleeve after the arm.
  const limbs = sides.map(
    ({ shoulder, elbow, hand, top, knee, foot, side }) =>
      limb([top, knee, foot], 17, '#23364A') +
      limb([foot, [foot[0] + side * 9, foot[1] + 2]], 12, '#F4F7FA') +
      limb([shoulder, elbow, hand], 12, '#B97750') +
      limb([shoulder, from(shoulder, 15, side * (14 + spread * 122))], 16, '#1F8FF0'),
  );
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 640 360">
    <rect width="640" height="360" fill="#DCE8F1"/>
    <path d="M60 48h150v150h-150zM430 48h150v150h-150z" fill="#F3F9FD"/>
    <path d="M135 48v150M60 123h150M505 48v150M430 123h150" stroke="#C9D9E5" stroke-width="4"/>
    <rect y="270" width="640" height="90" fill="#B8926B"/><rect y="264" width="640" height="8" fill="#F7FAFC"/>
    <ellipse cx="320" cy="318" rx="150" ry="17" fill="#2F7F79"/>
    <ellipse cx="320" cy="317" rx="${46 + spread * 34}" ry="7" fill="#1F5F5B"/>
    ${limbs.join('')}
    <path d="M297 ${hip - 84}h46l-8 88h-30z" fill="#1F8FF0" stroke="#1F8FF0" stroke-width="8" stroke-linejoin="round"/>
    ${limb(
      [
        [320, hip - 84],
        [320, hip - 98],
      ],
      13,
      '#A96A45',
    )}
    <circle cx="320" cy="${hip - 118}" r="21" fill="#B97750"/>
    <path d="M298 ${hip - 120}a22 22 0 0 1 44 0q-8-11-22-11t-22 11z" fill="#3B2418"/>
    <circle cx="320" cy="${hip - 143}" r="9" fill="#3B2418"/>
  </svg>`;
  return new Resvg(svg).render().asPng();
};

/**
 * The decay restarts every second. In the first 0.2 seconds of every other second, the tone is 220
 * Hz instead of 110. The inner quotes keep ffmpeg from reading the commas as separators between
 * filters.
 */
const beat = `aevalsrc='0.3*sin(2*PI*(110+110*lt(mod(t,2),0.2))*t)*exp(-14*mod(t,1))':d=${SECONDS}`;
/**
 * Options apply to the input or output that follows them, so the order of the groups matters.
 */
const ffmpeg = spawn(
  'ffmpeg',
  [
    ['-y', '-loglevel', 'error'],
    ['-f', 'image2pipe', '-framerate', String(FRAMES_A_SECOND), '-i', '-'],
    ['-f', 'lavfi', '-i', beat],
    ['-c:v', 'libx264', '-preset', 'veryslow', '-crf', '30', '-pix_fmt', 'yuv420p', '-c:a', 'aac', '-b:a', '24k'],
    ['-movflags', '+faststart', `${file}.mp4`],
  ].flat(),
  { stdio: ['pipe', 'inherit', 'inherit'] },
);

const make = async () => {
  for (let frame = 0; frame < SECONDS * FRAMES_A_SECOND; frame++) {
    // One jump takes a second: frame 0 gives 0, frame 12 gives 1 and frame 24 gives 0 again, on
    // the next beat.
    const picture = draw((1 - Math.cos((frame / FRAMES_A_SECOND) * 2 * Math.PI)) / 2);
    // Waits while the pipe is full, so that pictures don't pile up in memory.
    if (!ffmpeg.stdin.write(picture)) await once(ffmpeg.stdin, 'drain');
  }
  // Without the end of the input, ffmpeg would wait for more frames and never finish the video.
  ffmpeg.stdin.end();
};
writeFileSync(`${file}.png`, draw(0.8));
make();
