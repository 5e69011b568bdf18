import { type ReactNode, type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useIsInFront } from '@/common/navigation/useIsInFront';
import { colorTable } from '@/common/theme/colorTable';
import { setUserLocalPreference } from '@/common/user/actions';
import * as User from '@/common/user/selectors';
import { reach } from '@/core/server/reach';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { HideTalkingHead } from '@/feature/community/chatHead/components/HideTalkingHead';
import { type CastHandle, CastPlayer } from '@/feature/training/workoutVideo/components/CastPlayer';
import { PlayerControls } from '@/feature/training/workoutVideo/components/PlayerControls';
import { keepAwake } from '@/platform/keepAwake/keepAwake';
import type { VideoPlayerHandle as PhoneHandle } from '@/platform/video/types';
import { VideoPlayer as PhonePlayer } from '@/platform/video/VideoPlayer';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { useTurningScreen } from '@/ui/video/playback';
import { useControls } from '@/ui/video/useControls';

export type VideoPlayerHandle = { setPaused: (isPaused: boolean) => void };

export type VideoPlayerProps = {
  ref?: Ref<VideoPlayerHandle>;
  uri: string;
  title: string;
  thumbnailUrl?: string;
  /** In seconds, like all times here. */
  duration: number;
  startAt?: number;
  isPausedAtFirst?: boolean;
  /** Called when the video plays for the first time. */
  onStart?: () => void;
  onPause?: (isPaused: boolean, position: number) => void;
  onSkip?: (position: number) => void;
  /** Called for each second of the video, also while it plays on a TV. */
  onProgress?: (position: number) => void;
  /** `onInterval` is called every `updateInterval + 1` seconds of the video. */
  updateInterval?: number;
  onInterval?: (position: number) => void;
  onEnd: (position: number) => void;
  onError: () => void;
  onClose: () => void;
  /** Called when the user wants to stop before the end. */
  onLeave?: () => void;
  /** Shown on top of the video, also while the controls are hidden. */
  beside?: ReactNode;
  /** Shown together with the controls. */
  children?: ReactNode;
};

const CONTROL_TIMEOUT = 4000;

/** A full-screen video player. The video can continue on a TV and return to the phone at the same position. */
export const VideoPlayer = ({
  ref,
  uri,
  title,
  thumbnailUrl,
  duration,
  startAt = 0,
  isPausedAtFirst = false,
  onStart,
  onPause,
  onSkip,
  onProgress,
  updateInterval,
  onInterval,
  onEnd,
  onError,
  onClose,
  onLeave,
  beside,
  children,
}: VideoPlayerProps) => {
  const dispatch = useDispatch();
  const showsCaptions = useAppSelector(User.getUserCloseCaptionPreference) ?? false;
  const phone = useRef<PhoneHandle>(null);
  const cast = useRef<CastHandle>(null);
  const [isPaused, setPaused] = useState(isPausedAtFirst);
  const [isReady, setReady] = useState(false);
  const [position, setPosition] = useState(startAt);
  const [isCasting, setCasting] = useState(false);
  const [isAirPlaying, setAirPlaying] = useState(false);
  const [hasCaptions, setCaptions] = useState(false);
  const reports = useRef(0);
  const hasStarted = useRef(false);
  const { areShown, ...touches } = useControls({ isPlaying: isReady && !isPaused, controlTimeout: CONTROL_TIMEOUT });
  const isOnTV = isCasting || isAirPlaying;
  const hasControls = areShown || isPaused || isOnTV;
  const isPlaying = !isPaused && (isReady || isCasting);

  useTurningScreen();
  useEffect(() => (isPlaying ? keepAwake() : undefined), [isPlaying]);

  const start = () => {
    if (hasStarted.current) return;
    hasStarted.current = true;
    onStart?.();
  };
  const togglePause = (pause: boolean, isFromCast = false) => {
    if (pause === isPaused) return;
    // If the video is already at its end, end it instead of continuing. The player would otherwise start it again from
    // the beginning.
    if (!pause && duration && position >= duration) return onEnd(position);
    setPaused(pause);
    if (!pause && isReady) start();
    onPause?.(pause, position);
    if (!isFromCast) cast.current?.togglePlayPause(pause);
  };
  useImperativeHandle(ref, () => ({ setPaused: (pause) => togglePause(pause) }));

  // Pause the video when another screen covers the player, for example a message. If the video plays on a TV, it
  // continues.
  const isInFront = useIsInFront();
  const pauseCovered = useEffectEvent(() => !isOnTV && togglePause(true));
  useEffect(() => {
    if (!isInFront) pauseCovered();
  }, [isInFront]);

  const handleOnProgress = (currentTime: number) => {
    const seconds = Math.floor(currentTime);
    // Continue only once per second, because players report the position several times a second.
    if (currentTime < 1 || seconds === position) return;
    setPosition(seconds);
    onProgress?.(seconds);
    if (updateInterval === undefined) return;
    reports.current = reports.current < updateInterval ? reports.current + 1 : 0;
    if (!reports.current) onInterval?.(seconds);
  };

  const skip = (seconds: number) => {
    const next = Math.max(position + seconds, 0);
    setPosition(next);
    onSkip?.(next);
    phone.current?.seek(next);
    cast.current?.seek(next);
  };
  const changeCasting = (isConnected: boolean) => {
    if (isCasting && !isConnected) phone.current?.seek(position);
    setCasting(isConnected);
  };

  return (
    <View {...touches} onFocus={touches.onPointerDown} style={styles.screen}>
      <HideTalkingHead />
      <PhonePlayer
        isPaused={isPaused || isCasting}
        onAirPlay={setAirPlaying}
        onCaptions={setCaptions}
        onEnd={() => onEnd(duration || position)}
        onError={onError}
        onPause={() => togglePause(true)}
        onProgress={(seconds) => !isCasting && handleOnProgress(seconds)}
        onReady={() => {
          setReady(true);
          if (!isPaused) start();
        }}
        others="duck"
        ref={phone}
        showsCaptions={showsCaptions}
        startAt={startAt}
        uri={reach(uri)}
      />
      <CastPlayer
        currentPosition={position}
        mediaUrl={reach(uri)}
        onConnectStatusChange={changeCasting}
        onEnd={() => onEnd(duration || position)}
        onPlayStateChange={(pause) => isCasting && togglePause(pause, true)}
        onPositionChange={(seconds) => isCasting && handleOnProgress(seconds)}
        ref={cast}
        streamDuration={duration}
        thumbnailUrl={thumbnailUrl}
        title={title}
      />
      {isOnTV && (
        <View style={styles.away}>
          <AnimatedLabel style={styles.awayText}>{isCasting ? googleCasting : airPlaying}</AnimatedLabel>
        </View>
      )}
      <FullScreenLoader inProgress={!isReady} type={FullScreenLoader.Type.Media} />
      <View style={[styles.controls, !hasControls && styles.hidden]}>
        <PlayerControls
          captions={
            hasCaptions
              ? {
                  areShown: showsCaptions,
                  onToggle: () => dispatch(setUserLocalPreference({ closeCaption: !showsCaptions })),
                }
              : undefined
          }
          duration={duration}
          isPaused={isPaused}
          onCast={() => cast.current?.showCastDialog()}
          onClose={onClose}
          onEnd={onLeave}
          onSkip={skip}
          onTogglePause={() => togglePause(!isPaused)}
          position={position}
          title={title}
        >
          {children}
        </PlayerControls>
      </View>
      {beside}
    </View>
  );
};

const { airPlaying, googleCasting } = strings.videoWorkout;
const { black, white } = colorTable.colors;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: black },
  away: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', backgroundColor: black },
  awayText: { marginBottom: 200, fontSize: 20, textAlign: 'center', color: white },
  controls: StyleSheet.absoluteFill,
  // The hidden controls can still be focused with a keyboard or a screen reader, which shows them again.
  hidden: { opacity: 0, pointerEvents: 'none' },
});
