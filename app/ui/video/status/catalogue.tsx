import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { strings } from '@/core/strings/strings';
import { CastContext } from '@/platform/cast/cast';
import { PureButton } from '@/ui/buttons/PureButton';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import { IOSStreamVideoButton } from '@/ui/video/status/IOSStreamVideoButton';
import { ProcessingVideo } from '@/ui/video/status/ProcessingVideo';
import { UploadProgress } from '@/ui/video/status/UploadProgress';

const nothing = () => undefined;

const Processing = () => (
  <View style={styles.row}>
    {Object.values(ProcessingVideo.Type).map((type) => (
      <View key={type} style={styles.block}>
        <ProcessingVideo onRetry={type === ProcessingVideo.Type.FailedToUpload ? nothing : undefined} type={type} />
      </View>
    ))}
  </View>
);

const Upload = () => (
  <View style={styles.page}>
    <UploadProgress onRetry={nothing}>
      <PureButton style={styles.cancel} text={strings.dialogs.cancel} textColor="#6E6E6E" textSize={16} />
    </UploadProgress>
  </View>
);

const Stream = () => {
  const [isOnAirPlay, setOnAirPlay] = useState(false);
  return (
    <View style={[styles.row, styles.controls]}>
      <IOSStreamVideoButton
        airplayConnected={isOnAirPlay}
        openAppleAirplay={() => setOnAirPlay(!isOnAirPlay)}
        openGoogleCast={CastContext.showCastDialog}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 16 },
  block: { width: 340, height: 300 },
  page: { height: 420 },
  cancel: { marginTop: 24 },
  controls: { marginHorizontal: 16, padding: 24, backgroundColor: '#241F20' },
});

export const entries: CatalogueEntry[] = [
  { title: 'A video in the making', Component: Processing },
  { title: 'A failed upload', Component: Upload },
  { title: 'Playing on a TV', Component: Stream },
];
