/**
 * Makes the spoken cues for timed workouts, with a female and a male voice: `npx tsx tools/sounds/voiceCues.ts`. The sound
 * files are committed. Needs flite and ffmpeg.
 */
import { execFileSync } from 'node:child_process';
import { mkdirSync, rmSync } from 'node:fs';
import path from 'node:path';

const folder = path.join(__dirname, '../../app/assets/sounds/voices');

/** The spoken texts, by the start of the file names. */
const cues = {
  welcome: 'Welcome!',
  alright: "Alright, let's do this!",
  shake: "Let's shake it out!",
  first_up: 'First up.',
  get_position: 'Get into position.',
  left_10s: 'Ten seconds left.',
  you_done: "You're done!",
  get_ready: 'Get ready.',
  will_start: 'Your workout will start now.',
  half_done: "You're halfway there.",
  last_exercise: 'Last exercise.',
  rest: 'Time to rest.',
  you_can_do: 'You can do it!',
  awesome: 'Awesome!',
  nice_work: 'Nice work!',
  great_job: 'Great job!',
  switch_sides: 'Switch sides.',
  lets_go: "Let's go!",
  left_side: 'Left side.',
  right_side: 'Right side.',
  no_connection: 'No internet connection.',
};

/** The names of activities, by the ids of their exercises. */
const activities = {
  132: 'Elliptical.',
  134: 'Stair climber.',
  135: 'Rowing.',
  136: 'Walking.',
  137: 'Running.',
  243: 'Cycling.',
};

const seconds = [5, 10, 15, 20, 25, 30, 35, 40, 45, 50, 55, 60, 90];
const minutes = [2, 3, 4, 5, 10, 15, 20, 25, 30];

/** The options for both file formats. Phones can play both. */
const forms: Record<string, string[]> = {
  mp3: ['-ar', '16000', '-c:a', 'libmp3lame', '-b:a', '24k', '-write_xing', '0', '-id3v2_version', '0'],
  wav: ['-ar', '11025', '-c:a', 'pcm_mulaw'],
};
const ffmpeg = (input: string[], filter: string[], file: string) =>
  execFileSync('ffmpeg', [
    ...['-v', 'error', '-y', ...input, ...filter, '-ac', '1', '-map_metadata', '-1', '-bitexact'],
    ...forms[path.extname(file).slice(1)],
    path.join(folder, file),
  ]);

/**
 * Removes the silence before and after the words, so that cues can follow each other directly, and makes all cues equally loud.
 */
const trimStart = 'silenceremove=start_periods=1:start_threshold=-45dB:start_silence=0.02';
const polish = [trimStart, 'areverse', trimStart, 'areverse', 'speechnorm=peak=0.9', 'apad=pad_dur=0.05'].join(',');

const speak = (voice: 'slt' | 'rms', text: string, file: string) => {
  const raw = path.join(folder, 'raw.wav');
  execFileSync('flite', ['-voice', voice, '-t', text, '-o', raw]);
  ffmpeg(['-i', raw], ['-af', polish], file);
  rmSync(raw);
};

mkdirSync(folder, { recursive: true });
const female = (name: string, text: string) => speak('slt', text, `${name}.mp3`);
const male = (name: string, text: string, form = 'wav') => speak('rms', text, `${name}.${form}`);

for (const [name, text] of Object.entries(cues)) {
  female(`${name}_female`, text);
  male(name, text, name === 'no_connection' ? 'mp3' : 'wav');
}
for (const [id, text] of Object.entries(activities)) {
  female(`female_exercise_${id}`, text);
  male(`male_${id}`, text, 'mp3');
}
for (const count of seconds) {
  female(`for_${count}_sec_female`, `For ${count} seconds.`);
  male(`for_${count}_secs`, `For ${count} seconds.`);
}
for (const count of minutes) {
  female(`for_${count}_min_female`, `For ${count} minutes.`);
  male(`for_${count}_mins`, `For ${count} minutes.`);
}
const beSilent = (length: string, file: string) =>
  ffmpeg(['-f', 'lavfi', '-i', 'anullsrc=r=16000:cl=mono'], ['-t', length], file);
beSilent('0.2', 'empty_sound.mp3');
// This clip plays in a loop. It lasts several seconds, because a phone starts to play only after it has loaded some seconds of
// a sound.
beSilent('5', 'silence.mp3');
