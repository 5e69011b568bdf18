import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { strings } from '@/core/strings/strings';
import { StartButton } from '@/feature/people/trainerVideos/components/StartButton';
import { isTablet } from '@/ui/screen/device';
import { ScrollView } from '@/ui/screen/ScrollView';

type Props = {
  onStart: () => void;
  buttonText?: string;
  /** Explains what the video is for. */
  children?: ReactNode;
};

/** Shown if there is no video yet: an explanation, and the button to record one. */
export const VideoRecord = ({ onStart, buttonText = strings.videoUpload.startRecording, children }: Props) => {
  const { bottom } = useSafeAreaInsets();
  const [above, below] = isTablet() ? [200, 56] : [12, 16];
  return (
    <View style={[styles.page, { paddingBottom: below + bottom }]}>
      <ScrollView contentContainerStyle={[styles.explanation, { paddingTop: above }]}>{children}</ScrollView>
      <StartButton start={onStart} text={buttonText} />
    </View>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1 },
  explanation: { paddingHorizontal: 24, paddingBottom: 24 },
});
