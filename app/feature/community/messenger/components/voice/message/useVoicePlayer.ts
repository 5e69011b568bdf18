import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react';
import { useDispatch } from 'react-redux';
import { useFocusEffect } from '@/common/navigation/navigationService';
import { crashLogger } from '@/core/errors/crashLogger';
import { showInfo } from '@/core/requests/actions';
import { reach } from '@/core/server/reach';
import { strings } from '@/core/strings/strings';
import { silence, voiceMessageItemContext } from '@/feature/community/messenger/components/thread/contexts';
import { type FileUrl, useGetFileUrl } from '@/feature/community/messenger/components/voice/message/useGetFileUrl';
import { openVoice, type Voice } from '@/feature/community/messenger/components/voice/openVoice';
import { hasLocalFilePath } from '@/feature/community/messenger/messengerHelpers';
import type { MessageAttachment, MessageId } from '@/feature/community/messenger/types';
import { keepAwake } from '@/platform/keepAwake/keepAwake';
import { useSelectContextValue, useSetContextValue } from '@/ui/kit/contextValue/useContextValue';

const { unableToLoad, checkYourInternetConnection } = strings.messenger;
const RATES = [1, 1.5, 2];

/** Plays the voice message of a row. Only one voice message plays at a time, and none while another screen is in front. */
export const useVoicePlayer = (rowId: MessageId, attachment: MessageAttachment) => {
  const dispatch = useDispatch();
  const setHeard = useSetContextValue(voiceMessageItemContext);
  const isPlaying = useSelectContextValue(voiceMessageItemContext, (heard) => heard.messageId === rowId);
  const [file, setFile] = useState<FileUrl>({ status: 'none' });
  const askForUrl = useGetFileUrl(setFile, attachment.id);
  const [progress, setProgress] = useState({ position: 0, duration: 0 });
  const [rate, setRate] = useState(RATES[0]);
  const voice = useRef<Voice>(undefined);

  const stop = useCallback(() => setHeard((heard) => (heard.messageId === rowId ? silence : heard)), [rowId, setHeard]);
  useFocusEffect(useCallback(() => stop, [stop]));
  useEffect(() => () => voice.current?.close(), []);
  // Keeps the screen on, because phones stop the sound when they lock the screen.
  useEffect(() => (isPlaying ? keepAwake() : undefined), [isPlaying]);

  const open = (source: string) => {
    const close = () => {
      stop();
      opened.close();
      voice.current = undefined;
    };
    const opened = openVoice(source, {
      onProgress: setProgress,
      // Closes the sound when the phone has paused it. Otherwise it would play for a moment when the user returns to the app.
      onPause: close,
      onEnd: (isComplete) => {
        if (isComplete) {
          stop();
          return setProgress(({ duration }) => ({ position: 0, duration }));
        }
        close();
        crashLogger.recordError(new Error('A voice message can’t be played'));
        // The address may have expired. So the next try requests a new one.
        setFile({ status: 'none' });
      },
    });
    opened.setRate(rate);
    if (progress.position) opened.seek(progress.position);
    return opened;
  };
  const local = hasLocalFilePath(attachment) ? attachment.localFilePath : undefined;
  const source = local ?? (file.status === 'ready' ? reach(file.url) : undefined);
  const follow = useEffectEvent(() => {
    if (!isPlaying) return voice.current?.pause();
    // A playing voice message keeps its source, even if its upload ends in the meantime.
    const opened = voice.current ?? (source && open(source));
    if (!opened) return askForUrl(Number(attachment.id));
    voice.current = opened;
    opened.play();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: starts to play as soon as the source is known.
  useEffect(follow, [isPlaying, source]);
  const hasFailed = file.status === 'error';
  useEffect(() => {
    if (!hasFailed) return;
    stop();
    dispatch(showInfo(unableToLoad, checkYourInternetConnection));
  }, [dispatch, hasFailed, stop]);

  const play = () => setHeard({ messageId: rowId });
  return {
    ...progress,
    isLoading: file.status === 'progress',
    isPlaying,
    rate,
    play,
    pause: stop,
    seek: (position: number) => {
      setProgress(({ duration }) => ({ position, duration }));
      voice.current?.seek(position);
      play();
    },
    changeRate: () => {
      const next = RATES[(RATES.indexOf(rate) + 1) % RATES.length];
      setRate(next);
      voice.current?.setRate(next);
    },
  };
};
