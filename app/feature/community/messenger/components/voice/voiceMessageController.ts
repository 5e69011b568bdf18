import { haptic } from '@/common/feedback/haptic';
import { crashLogger } from '@/core/errors/crashLogger';
import { openVoice, type Voice } from '@/feature/community/messenger/components/voice/openVoice';
import {
  initialState,
  STATE_FLAG,
  type VoiceMessageState,
} from '@/feature/community/messenger/components/voice/voiceMessageStore';
import type { Recording } from '@/feature/community/messenger/types';
import { appState } from '@/platform/appState/appState';
import { keepAwake } from '@/platform/keepAwake/keepAwake';
import type { RecordingProgress } from '@/platform/sound/types';
import { voiceRecorder } from '@/platform/sound/voiceRecorder';
import type { ContextValue } from '@/ui/kit/contextValue/createContextValue';

/** In milliseconds. A shorter recording counts as a tap. */
const SHORTEST = 1000;
const LONGEST = 5 * 60 * 1000;

export type VoiceMessageController = ReturnType<typeof createVoiceMessageController>;

/**
 * Records and plays voice messages for one composer. Turns the microphone off at the end of every recording, also after an
 * error. Files that weren't sent are deleted at the next start of the app.
 */
export const createVoiceMessageController = ({ getValue, setValue }: ContextValue<VoiceMessageState>) => {
  const change = (part: Partial<VoiceMessageState>) => setValue((latest) => ({ ...latest, ...part }));
  const isRecording = () => getValue().startingRecorder || getValue().recorderState.isRecording;

  let voice: Voice | undefined;
  const closeWith = (part: Partial<VoiceMessageState>) => {
    voice?.close();
    voice = undefined;
    setValue({ ...initialState, ...part });
  };
  const closeRecorder = () => closeWith({});
  const closeRecorderAndShowGuide = () => closeWith({ showGuide: true });
  /** Keeps a recording in the composer, where the user can play, delete or send it. */
  const keepRecording = ({ recording, duration }: Recording) =>
    closeWith({ showControls: true, recording, draftedRecordingDuration: duration });

  // Functions for recording

  let letSleep: () => void = () => undefined;
  let starts = 0;
  /** The running attempt to stop the recording. It may take a moment, and a second attempt has to wait for it. */
  let stopping: Promise<Recording | undefined> | undefined;

  /** The microphone stays off while another screen or app is in front, even if the user has just pressed the button. */
  let isInFront = false;
  const startRecorder = async () => {
    if (isRecording() || !isInFront || appState.current === 'background') return;
    starts += 1;
    const start = starts;
    closeWith({ state: STATE_FLAG.RECORDING, showControls: true, startingRecorder: true });
    letSleep = keepAwake();
    try {
      await voiceRecorder.start(follow);
    } catch (error) {
      crashLogger.recordError(error);
      if (start !== starts) return;
      letSleep();
      closeRecorder();
    }
  };

  const endRecording = async () => {
    letSleep();
    const { uri } = await voiceRecorder.stop();
    return uri;
  };

  /**
   * Stops the recording and returns it. The composer keeps a locked recording, which ran without the user's finger, so that the
   * user can listen to it. With `force`, the composer keeps every recording. If another call has just stopped the recording,
   * `force` returns the result of that call.
   */
  const stopRecorder = async (force = false): Promise<Recording | undefined> => {
    const stopped = stopping && (await stopping);
    if (!isRecording()) return force ? stopped : undefined;
    const { isLocked, recorderState } = getValue();
    const duration = recorderState.currentPosition;
    if (!duration || (duration < SHORTEST && !force)) return cancelRecorder();
    const finish = async () => {
      try {
        const recording = await endRecording();
        if (force || isLocked) keepRecording({ recording, duration });
        else closeRecorder();
        return { recording, duration };
      } catch (error) {
        crashLogger.recordError(error);
        closeRecorder();
      }
    };
    const finished = finish();
    stopping = finished;
    await finished;
    stopping = undefined;
    return finished;
  };

  /** Deletes the current recording. */
  const cancelRecorder = async (force = false): Promise<undefined> => {
    if (stopping) await stopping;
    if (!isRecording()) return void closeRecorder();
    if (!force && getValue().recorderState.currentPosition < SHORTEST) closeRecorderAndShowGuide();
    else closeWith({ showControls: true, isCanceled: true });
    await endRecording().catch(crashLogger.recordError);
  };

  const follow = ({ position, level }: RecordingProgress) => {
    if (!isRecording()) return;
    change({
      startingRecorder: false,
      recorderState: { isRecording: true, currentPosition: position, currentMetering: level },
    });
    if (position < LONGEST || stopping) return;
    haptic.shortTap(true);
    stopRecorder(true);
  };

  // Functions for playing the finished recording

  const resumePlayer = () => {
    voice?.play();
    change({ state: STATE_FLAG.PREVIEW });
  };
  const startPlayer = () => {
    const { recording } = getValue();
    if (!recording) return;
    voice?.close();
    voice = openVoice(recording, {
      onProgress: ({ position, duration }) =>
        change({ playerState: { ...initialState.playerState, currentPosition: position, duration } }),
      onPause: () => pausePlayer(),
      onEnd: (isComplete) => {
        const { state, playerState } = initialState;
        change({ state, playerState });
        if (!isComplete) crashLogger.recordError(new Error('A recording can’t be played'));
      },
    });
    resumePlayer();
  };
  const pausePlayer = () => {
    if (getValue().state !== STATE_FLAG.PREVIEW) return;
    voice?.pause();
    change({ state: STATE_FLAG.IDLE });
  };
  const stopPlayer = () => {
    pausePlayer();
    voice?.seek(0);
    change({ playerState: initialState.playerState });
  };
  const seekToPlayer = (position: number) => voice?.seek(position);

  /** Called when another sound or recording starts. Stops the recording, but keeps what was recorded so far. */
  const interrupt = () => {
    stopRecorder(true);
    pausePlayer();
  };
  const enter = () => {
    isInFront = true;
  };
  const leave = () => {
    isInFront = false;
    interrupt();
  };

  return {
    startRecorder,
    stopRecorder,
    cancelRecorder,
    closeRecorder,
    closeRecorderAndShowGuide,
    keepRecording,
    startPlayer,
    pausePlayer,
    resumePlayer,
    stopPlayer,
    seekToPlayer,
    interrupt,
    enter,
    leave,
  };
};
