import { createContext } from 'react';
import { createContextValue } from '@/ui/kit/contextValue/createContextValue';
import { useSelectContextValue, useSetContextValue } from '@/ui/kit/contextValue/useContextValue';

export const STATE_FLAG = {
  RECORDING: 'RECORDING',
  /** What was recorded is being heard. */
  PREVIEW: 'PREVIEW',
  IDLE: 'IDLE',
} as const;

/** Times are in milliseconds. */
export type VoiceMessageState = {
  state: (typeof STATE_FLAG)[keyof typeof STATE_FLAG];
  /** The composer records and plays, and does nothing else. */
  showControls: boolean;
  /** The finger is still on the button, but nothing is recorded any more. */
  isCanceled: boolean;
  /** The file of what was recorded, or nothing. */
  recording: string;
  draftedRecordingDuration: number;
  /** The recording goes on without a finger on the button. */
  isLocked: boolean;
  showGuide: boolean;
  startingRecorder: boolean;
  /** The input's level is in decibels. */
  recorderState: { isRecording: boolean; currentPosition: number; currentMetering: number };
  playerState: { isMuted: boolean; currentPosition: number; duration: number };
};

export const initialState: VoiceMessageState = {
  state: STATE_FLAG.IDLE,
  showControls: false,
  isCanceled: false,
  recording: '',
  draftedRecordingDuration: 0,
  isLocked: false,
  showGuide: false,
  startingRecorder: false,
  recorderState: { isRecording: false, currentPosition: 0, currentMetering: 0 },
  playerState: { isMuted: false, currentPosition: 0, duration: 0 },
};

/** Each composer has one of its own: see `VoiceMessageStoreProvider`. */
export const voiceMessageContext = createContext(createContextValue(initialState));

export const useGetVoiceMessageStore = <Part>(selector: (state: VoiceMessageState) => Part) =>
  useSelectContextValue(voiceMessageContext, selector);
export const useSetVoiceMessageStore = () => useSetContextValue(voiceMessageContext);
