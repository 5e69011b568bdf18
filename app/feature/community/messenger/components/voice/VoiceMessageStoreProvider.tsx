import { NavigationContext } from '@react-navigation/native';
import { type ReactNode, useCallback, useContext, useEffect, useEffectEvent, useState } from 'react';
import { useStore } from 'react-redux';
import { useFocusEffect } from '@/common/navigation/navigationService';
import * as User from '@/common/user/selectors';
import { whenClosed } from '@/common/workflow/whenClosed';
import type { RootState } from '@/core/store/state';
import { silence, voiceMessageItemContext } from '@/feature/community/messenger/components/thread/contexts';
import { voiceControllerContext } from '@/feature/community/messenger/components/voice/useVoiceMessageCotroller';
import { createVoiceMessageController } from '@/feature/community/messenger/components/voice/voiceMessageController';
import {
  initialState,
  STATE_FLAG,
  type VoiceMessageState,
  voiceMessageContext,
} from '@/feature/community/messenger/components/voice/voiceMessageStore';
import type { Recording } from '@/feature/community/messenger/types';
import { appState } from '@/platform/appState/appState';
import { useCreateContextValue } from '@/ui/kit/contextValue/useContextValue';

type Props = {
  children: ReactNode;
  /** A recording from this composer that was stored when the user left it or the app ended. */
  kept?: Recording;
  /** Stores the recording. Called without a recording after it was sent or deleted. */
  onKeep: (recording?: Recording) => void;
  /** Called when a recording starts or ends. */
  onSpeak?: (isSpeaking: boolean) => void;
};

const isSpeaking = ({ startingRecorder, recorderState }: VoiceMessageState) =>
  startingRecorder || recorderState.isRecording;

/** Provides a composer with a recorder, which only works while the composer's screen is in front. */
export const VoiceMessageStoreProvider = ({ children, kept, onKeep, onSpeak }: Props) => {
  const { getState } = useStore<RootState>();
  const store = useCreateContextValue(initialState);
  const [controller] = useState(() => createVoiceMessageController(store));
  const heard = useContext(voiceMessageItemContext);
  const navigation = useContext(NavigationContext);

  useFocusEffect(
    useCallback(() => {
      controller.enter();
      return controller.leave;
    }, [controller]),
  );
  const keep = useEffectEvent(({ recording, draftedRecordingDuration: duration }: VoiceMessageState) =>
    onKeep(recording ? { recording, duration } : undefined),
  );
  // Restores the stored recording. This may happen after the user has returned, and must not replace a new recording that they
  // have already started.
  const bringBack = useEffectEvent(() => {
    const state = store.getValue();
    if (kept && kept.recording !== state.recording && !isSpeaking(state)) controller.keepRecording(kept);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs as soon as there is a stored recording.
  useEffect(() => bringBack(), [kept]);
  const begin = useEffectEvent(() => {
    const stop = store.subscribe((before, after) => {
      if (after.recording !== before.recording) keep(after);
    });
    // The recording is stored when the screen closes, like the draft of a text. A running recording is stopped and stored, too.
    const end = whenClosed(async () => {
      stop();
      const made = await controller.stopRecorder(true);
      // After a sign-out the recording isn't stored, so that the next user can't hear it.
      if (made && User.isSignedIn(getState())) onKeep(made);
    }, navigation);
    return () => {
      stop();
      end();
    };
  });
  useEffect(() => begin(), []);
  const reportSpeaking = useEffectEvent((isOn: boolean) => onSpeak?.(isOn));
  useEffect(() => {
    const stop = store.subscribe((before, after) => {
      if (isSpeaking(after) !== isSpeaking(before)) reportSpeaking(isSpeaking(after));
    });
    return () => {
      stop();
      reportSpeaking(false);
    };
  }, [store]);
  useEffect(() => {
    const forget = [
      appState.listen((state) => state === 'background' && controller.interrupt()),
      heard.subscribe((_before, { messageId }) => messageId !== null && controller.interrupt()),
      store.subscribe((before, after) => {
        if (before.state === STATE_FLAG.IDLE && after.state !== STATE_FLAG.IDLE) heard.setValue(silence);
      }),
    ];
    return () => {
      for (const end of forget) end();
      controller.cancelRecorder(true);
    };
  }, [controller, heard, store]);

  return (
    <voiceMessageContext.Provider value={store}>
      <voiceControllerContext.Provider value={controller}>{children}</voiceControllerContext.Provider>
    </voiceMessageContext.Provider>
  );
};
