import { createContext } from 'react';
import { createContextValue } from '@/ui/kit/contextValue/createContextValue';
import { useSelectContextValue, useSetContextValue } from '@/ui/kit/contextValue/useContextValue';

export const STATE_FLAG = {
  RECORDING: 'RECORDING',
  /** The user is playing the recording. */
  PREVIEW: 'PREVIEW',
  IDLE: 'IDLE',
} as const;

/** All times are in milliseconds. */
export type VoiceMessageState = {
  state: (typeof STATE_FLAG)[keyof typeof STATE_FLAG];
  /** True if the composer only shows the controls for a voice message. */
  showControls: boolean;
  /** True if the recording was cancelled while the user's finger is still on the button. */
  isCanceled: boolean;
  /** The file of the finished recording, or an empty string. */
  recording: string;
  draftedRecordingDuration: number;
  /** True if the recording continues without a finger on the button. */
  isLocked: boolean;
  showGuide: boolean;
  startingRecorder: boolean;
  /** `currentMetering` is the input level in decibels. */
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

/** `VoiceMessageStoreProvider` provides each composer with its own state. */
export const voiceMessageContext = createContext(createContextValue(initialState));

export const useGetVoiceMessageStore = <Part>(selector: (state: VoiceMessageState) => Part) =>
  useSelectContextValue(voiceMessageContext, selector);
export const useSetVoiceMessageStore = () => useSetContextValue(voiceMessageContext);
