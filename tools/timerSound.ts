/** Makes the sound for the end of a rest: `npx tsx tools/timerSound.ts`. The sound file is committed. */
import { writeFileSync } from 'node:fs';

const RATE = 22_050;
/** The times of the bell's strikes in seconds, and the frequencies of its tones. Higher tones fade faster. */
const STRIKES = [0, 0.22, 0.44];
const TONES = [880, 1760, 2637];

const strike = (seconds: number) =>
  seconds < 0
    ? 0
    : TONES.reduce(
        (sum, tone, index) =>
          sum + (Math.sin(2 * Math.PI * tone * seconds) * Math.exp(-seconds * (4 + 3 * index))) / (index + 1),
        0,
      );

const samples = Int16Array.from({ length: RATE * 1.6 }, (_, index) => {
  const loudness = STRIKES.reduce((sum, start) => sum + strike(index / RATE - start), 0);
  return Math.max(-1, Math.min(1, loudness * 0.45)) * 32_767;
});

const header = Buffer.alloc(44);
header.write('RIFF');
header.writeUInt32LE(36 + samples.byteLength, 4);
header.write('WAVEfmt ', 8);
header.writeUInt32LE(16, 16);
header.writeUInt16LE(1, 20);
header.writeUInt16LE(1, 22);
header.writeUInt32LE(RATE, 24);
header.writeUInt32LE(RATE * 2, 28);
header.writeUInt16LE(2, 32);
header.writeUInt16LE(16, 34);
header.write('data', 36);
header.writeUInt32LE(samples.byteLength, 40);
writeFileSync('app/assets/sounds/timer.wav', Buffer.concat([header, Buffer.from(samples.buffer)]));
