/*
 * Records one voice recording at a time and hands the finished file to `keepFile`. `start` puts a
 * promise of the recorder, its timer and its claim on the audio into `running`; `stop` takes it
 * out and passes it to `end`. `ended` makes the next start wait until the previous recorder has
 * stopped and its file has been kept.
 */
import { audioSession } from '@/platform/audioSession/audioSession';
import { keepFile } from '@/platform/camera/keepFile';
import { openRecorder } from './openRecorder';
import type { VoiceRecorder } from './types';

const startRecorder = async (onProgress: Parameters<VoiceRecorder['start']>[0]) => {
  const release = audioSession.claim('stop', 'recording');
  try {
    await audioSession.settled();
    const recorder = await openRecorder();
    recorder.record();
    // Reports progress ten times a second. A status without a level counts as silence, -160.
    const timer = setInterval(() => {
      const { durationMillis, metering = -160 } = recorder.getStatus();
      onProgress({ position: durationMillis, level: metering });
    }, 100);
    return { recorder, timer, release };
  } catch (error) {
    // A failed start leaves nothing for `end` to release, so give the audio back here.
    release();
    throw error;
  }
};

type Running = ReturnType<typeof startRecorder>;

const end = async (recording: Running) => {
  // If `stop` is called during the start, this waits until the recorder runs.
  const { recorder, timer, release } = await recording;
  clearInterval(timer);
  try {
    // Android returns the recording's address, or none if the recording was too short. An iPhone returns nothing.
    const saved = (await recorder.stop()) as unknown as { url?: string } | undefined;
    if (saved && !saved.url) throw new Error('The recording is too short');
    return await keepFile(recorder.uri ?? '', 'mp4');
  } finally {
    release();
  }
};

let running: Running | undefined;
/** Resolves when the last recording has ended. There is only one microphone, so a new recording waits for that. */
let ended: Promise<unknown> = Promise.resolve();

export const voiceRecorder: VoiceRecorder = {
  async start(onProgress) {
    if (running) throw new Error('Something is being recorded already');
    const starting = ended.then(() => startRecorder(onProgress));
    running = starting;
    try {
      await starting;
    } catch (error) {
      // `stop` may have cleared `running` during the start, and a new recording may have taken its
      // place. Don't remove that one.
      if (running === starting) running = undefined;
      throw error;
    }
  },
  async stop() {
    if (!running) throw new Error('Nothing is being recorded');
    const recording = end(running);
    // Cleared before the recording has ended, so that `start` can be called at once and queues
    // behind `ended`. A failure is swallowed there, or it would make the next start fail too.
    running = undefined;
    ended = recording.catch(() => undefined);
    return recording;
  },
};
