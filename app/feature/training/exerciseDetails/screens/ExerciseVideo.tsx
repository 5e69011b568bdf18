import { useState } from 'react';
import { ActivityIndicator, StyleSheet, useWindowDimensions, View } from 'react-native';
import type { ScreenProps } from '@/common/navigation/types';
import { useIsInFront } from '@/common/navigation/useIsInFront';
import { colorTable } from '@/common/theme/colorTable';
import { reach } from '@/core/server/reach';
import { HideTalkingHead } from '@/feature/community/chatHead/components/HideTalkingHead';
import { VideoPlayer } from '@/platform/video/VideoPlayer';
import { BackButton } from '@/ui/navbar/BackButton';
import { Header } from '@/ui/navbar/Header';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { usePauseWhenCovered } from '@/ui/video/playback';
import { useControls } from '@/ui/video/useControls';

const CONTROL_TIMEOUT = 2000;
const WIDESCREEN = { width: 16, height: 9 };

/** A screen with a video that is as wide as the window. */
export function ExerciseVideo({ route: { params } }: ScreenProps<'ExerciseVideo'>) {
  const { width } = useWindowDimensions();
  const [isPaused, setPaused] = useState(true);
  const [state, setState] = useState<'loading' | 'ready' | 'failed'>('loading');
  const [size, setSize] = useState(WIDESCREEN);
  const isInFront = useIsInFront();
  usePauseWhenCovered(() => setPaused(true));
  const { areShown, ...touches } = useControls({
    isPlaying: !isPaused,
    showOnStart: false,
    controlTimeout: CONTROL_TIMEOUT,
  });
  return (
    <View style={styles.screen}>
      <HideTalkingHead />
      <Header headerLeft={<BackButton />} />
      {state === 'failed' && <NullScreen onRetry={() => setState('loading')} type={NullScreen.Type.Connection} />}
      {state !== 'failed' && (
        <View style={styles.area} {...touches}>
          <View style={{ width, height: (width / size.width) * size.height }}>
            <VideoPlayer
              hasControls={areShown}
              isLooping
              isPaused={isPaused}
              onEnd={() => setPaused(true)}
              onError={() => setState('failed')}
              onPause={() => setPaused(true)}
              onPlay={() => setPaused(false)}
              onReady={(natural) => {
                if (natural?.width && natural.height) setSize(natural);
                setState('ready');
                setPaused(!isInFront);
              }}
              resizeMode="contain"
              uri={reach(params.uri)}
            />
          </View>
          {state === 'loading' && <ActivityIndicator color={lightBlue} size="large" style={StyleSheet.absoluteFill} />}
        </View>
      )}
    </View>
  );
}

const { lightBlue, white } = colorTable.colors;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: white },
  area: { flex: 1, justifyContent: 'center', overflow: 'hidden', backgroundColor: white },
});
