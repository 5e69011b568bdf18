import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import * as User from '@/common/user/selectors';
import { defineQuality, extractVideoUri } from '@/common/video/videoHelpers';
import { buildSource } from '@/common/workouts/exercisePictures';
import type { Workout } from '@/common/workouts/types';
import { useAppSelector } from '@/core/store/select';
import { ErrorScreen } from '@/feature/training/workoutVideo/components/ErrorScreen';
import { VideoPlayer, type VideoPlayerProps } from '@/feature/training/workoutVideo/components/VideoPlayer';
import { useStreamCredit } from '@/feature/training/workoutVideo/useStreamCredit';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';

type Props = Omit<VideoPlayerProps, 'uri' | 'title' | 'thumbnailUrl' | 'duration' | 'onError' | 'onProgress'> & {
  workout: Workout & { id: number };
  /** How many seconds had been streamed when the minutes were last reported for billing. */
  streamed?: number;
  onPay?: (streamed: number) => void;
};

/** The video of a workout. It is shown after the business's credit has been checked. */
export const StreamedVideo = ({ workout, streamed = 0, onPay, onSkip, ...player }: Props) => {
  const { id, name, media } = workout;
  const duration = media?.duration ?? 0;
  const sex = useAppSelector(User.mediaSexPreference);
  const chosenQuality = useAppSelector(User.mobileVideoQuality);
  const connection = useAppSelector((state) => state.connectionType);
  // Choose the URL only once. It depends on the network, and a new URL would start the video again.
  const [uri] = useState(() => extractVideoUri(defineQuality(chosenQuality, connection), media, sex));
  const [hasFailed, setFailed] = useState(false);
  const credit = useStreamCredit({ id, duration, streamed, onPay });

  if (!uri || hasFailed || credit.isRefused) return <ErrorScreen onPress={player.onClose} />;
  if (!credit.isAllowed) {
    return (
      <View style={styles.screen}>
        <FullScreenLoader inProgress type={FullScreenLoader.Type.Media} />
      </View>
    );
  }
  return (
    <VideoPlayer
      {...player}
      duration={duration}
      onError={() => setFailed(true)}
      onProgress={credit.stream}
      onSkip={(position) => {
        credit.stream(position, true);
        onSkip?.(position);
      }}
      thumbnailUrl={buildSource(media, 'hd', sex, true).source?.uri}
      title={name}
      uri={uri}
    />
  );
};

const styles = StyleSheet.create({ screen: { flex: 1 } });
