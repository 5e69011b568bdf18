import { createVoiceMessageController } from '@/feature/community/messenger/components/voice/voiceMessageController';
import { initialState, STATE_FLAG } from '@/feature/community/messenger/components/voice/voiceMessageStore';
import { openSound } from '@/platform/sound/sound';
import type { RecordingProgress, SoundProgress } from '@/platform/sound/types';
import { createContextValue } from '@/ui/kit/contextValue/createContextValue';

type Report = (progress: RecordingProgress) => void;
const mockRecorder: { isOn: boolean; report: Report } = { isOn: false, report: () => undefined };
jest.mock('@/platform/sound/voiceRecorder', () => ({
  voiceRecorder: {
    start: async (report: Report) => {
      Object.assign(mockRecorder, { isOn: true, report });
    },
    stop: async () => {
      mockRecorder.isOn = false;
      return { uri: 'file:///voice.mp4', path: '/voice.mp4' };
    },
  },
}));
jest.mock('@/platform/sound/sound', () => ({ openSound: jest.fn() }));
jest.mock('@/platform/audioSession/audioSession', () => ({ audioSession: { claim: () => () => undefined } }));
jest.mock('@/platform/keepAwake/keepAwake', () => ({ keepAwake: () => () => undefined }));
jest.mock('@/common/feedback/haptic', () => ({ haptic: { shortTap: jest.fn() } }));

const settle = () => new Promise(setImmediate);

const open = () => {
  const store = createContextValue(initialState);
  const controller = createVoiceMessageController(store);
  controller.enter();
  const record = async (milliseconds: number, isLocked = false) => {
    await controller.startRecorder();
    store.setValue((latest) => ({ ...latest, isLocked }));
    if (milliseconds) mockRecorder.report({ position: milliseconds, level: -20 });
  };
  return { ...store, ...controller, record };
};
const made = { recording: 'file:///voice.mp4', duration: 2500 };
const kept = { ...initialState, showControls: true, recording: made.recording, draftedRecordingDuration: 2500 };

test('a held recording is returned, a locked one stays for a preview, and a short one only shows the guide', async () => {
  const { record, stopRecorder, getValue } = open();
  await record(2500);
  expect(await stopRecorder()).toEqual(made);
  expect(getValue()).toEqual(initialState);
  await record(2500, true);
  expect(await stopRecorder()).toEqual(made);
  expect(getValue()).toEqual(kept);
  for (const short of [0, 999]) {
    await record(short);
    expect(await stopRecorder()).toBeUndefined();
    expect([getValue(), mockRecorder.isOn]).toEqual([{ ...initialState, showGuide: true }, false]);
  }
});

test('an interrupted recording is kept even if it is short, and lifting the finger later changes nothing', async () => {
  const { record, interrupt, stopRecorder, getValue } = open();
  await record(500);
  interrupt();
  // Several listeners may interrupt the recording at the same time.
  interrupt();
  expect(await stopRecorder()).toBeUndefined();
  expect([getValue().draftedRecordingDuration, mockRecorder.isOn]).toEqual([500, false]);

  await record(300_000);
  await settle();
  expect(await stopRecorder()).toBeUndefined();
  expect(getValue()).toEqual({ ...kept, draftedRecordingDuration: 300_000 });
});

test('a cancelled recording stays cancelled until the finger is lifted, and the next one can be sent', async () => {
  const { record, cancelRecorder, closeRecorder, stopRecorder, getValue } = open();
  await record(2500);
  await cancelRecorder();
  expect([getValue(), mockRecorder.isOn]).toEqual([{ ...initialState, showControls: true, isCanceled: true }, false]);
  expect(await stopRecorder()).toBeUndefined();
  closeRecorder();
  await record(2500);
  expect(await stopRecorder()).toEqual(made);
});

test('the microphone stays off while another screen is in front, also if it was requested before', async () => {
  const { record, leave, startRecorder, getValue } = open();
  await record(0);
  leave();
  await settle();
  expect(mockRecorder.isOn).toBe(false);
  await startRecorder();
  expect([getValue().showControls, mockRecorder.isOn]).toEqual([false, false]);
});

test('a preview can be paused, and starts from the beginning after its end', async () => {
  let report: (progress: SoundProgress) => void = () => undefined;
  let end: (isComplete: boolean) => void = () => undefined;
  let interrupt = () => {};
  const sound = {
    pause: jest.fn(),
    release: jest.fn(),
    onProgress: (listener: typeof report) => (report = listener),
    onPause: (listener: typeof interrupt) => (interrupt = listener),
  };
  const play = jest.fn((onEnd) => (end = onEnd));
  jest.mocked(openSound).mockReturnValue({ ...sound, play } as any);
  const { keepRecording, startPlayer, pausePlayer, resumePlayer, getValue } = open();
  keepRecording(made);
  startPlayer();
  report({ position: 800, duration: 2500 });
  pausePlayer();
  expect(getValue()).toMatchObject({ state: STATE_FLAG.IDLE, playerState: { currentPosition: 800, duration: 2500 } });
  resumePlayer();
  expect(getValue().state).toBe(STATE_FLAG.PREVIEW);
  interrupt();
  expect(getValue().state).toBe(STATE_FLAG.IDLE);
  resumePlayer();
  end(true);
  expect(getValue()).toEqual(kept);
  startPlayer();
  // A recording that can't be played can still be sent.
  end(false);
  expect(getValue()).toEqual(kept);
});
