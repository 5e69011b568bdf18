import { isIOS } from '../engine/world';
import { SharedObject } from './anything';
import { stateOfPage } from './appState';
import { lend } from './disk';
import { findPermission } from './permissions';

/* Records with the computer's microphone, as a phone does. */

const checkPermission = findPermission('ExpoCamera', 'getMicrophonePermissionsAsync');

let ears: AudioContext | undefined;
/** Returns a function that measures the current volume in decibels. */
const listenTo = (stream: MediaStream) => {
  ears ??= new AudioContext();
  ears.resume();
  const meter = ears.createAnalyser();
  ears.createMediaStreamSource(stream).connect(meter);
  const waves = new Float32Array(meter.fftSize);
  return () => {
    meter.getFloatTimeDomainData(waves);
    const power = waves.reduce((sum, wave) => sum + wave * wave, 0) / waves.length;
    return Math.max(10 * Math.log10(power), -160);
  };
};

/** The recorders that are using the microphone. */
const recorders = new Set<AudioRecorder>();
/** An iPhone records only while the app's audio mode allows it. */
let isAllowed = !isIOS;

export class AudioRecorder extends SharedObject {
  uri = '';
  media?: MediaRecorder;
  level = () => -160;
  /** The recorded time until the last pause, and the time of the last start. Both are in milliseconds. */
  recorded = 0;
  since = 0;
  constructor(public options: { extension: string }) {
    super();
  }
  get isRecording() {
    return this.media?.state === 'recording';
  }
  get duration() {
    return this.recorded + (this.isRecording ? Date.now() - this.since : 0);
  }
  async prepareToRecordAsync() {
    if (!(await checkPermission?.())?.granted) throw new Error('Recording permission has not been granted');
    const stream = await navigator.mediaDevices.getUserMedia({ audio: true });
    this.media = new MediaRecorder(stream, { mimeType: 'audio/mp4' });
    this.level = listenTo(stream);
    this.recorded = 0;
    recorders.add(this);
  }
  record() {
    if (!isAllowed) throw new Error('Recording not allowed on iOS. Enable with Audio.setAudioModeAsync');
    if (this.media?.state === 'paused') this.media.resume();
    else this.media?.start();
    this.since = Date.now();
  }
  pause() {
    this.recorded = this.duration;
    this.media?.pause();
  }
  getStatus() {
    const { duration: durationMillis, isRecording, media, uri: url } = this;
    return { canRecord: Boolean(media), isRecording, durationMillis, metering: this.level(), url };
  }
  async stop() {
    const { duration: durationMillis, media, options } = this;
    if (!media) return;
    this.media = undefined;
    recorders.delete(this);
    const content = await new Promise<Blob>((resolve) => {
      media.ondataavailable = ({ data }) => resolve(data);
      media.stop();
    });
    for (const track of media.stream.getTracks()) track.stop();
    const name = `recording-${crypto.randomUUID()}${options.extension}`;
    this.uri = await lend(isIOS ? 'ExpoAudio' : 'Audio', name, content);
    // Android returns the recording's address, or none if the recording was too short.
    const status = { canRecord: false, isRecording: false, durationMillis };
    return isIOS ? undefined : { ...status, ...(content.size && { url: this.uri }) };
  }
}

export const allowRecording = (isMeant: boolean) => {
  isAllowed = isMeant || !isIOS;
  if (!isAllowed) for (const recorder of recorders) recorder.pause();
};

/** Pauses all recordings while the app is in the background. */
document.addEventListener('visibilitychange', () => {
  const hasLeft = stateOfPage() === 'background';
  for (const recorder of recorders) {
    if (hasLeft && recorder.isRecording) recorder.pause();
    if (!hasLeft && isAllowed && recorder.media?.state === 'paused') recorder.record();
  }
});
