import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { appConstants } from '@/core/server/constants';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { EVENT_FROM } from '@/core/usage/types';
import { enableMfpDiaryShare, openMFPConnectWebView } from '@/feature/progress/healthSync/actions';
import { MfpStep } from '@/feature/progress/healthSync/components/mfp/MfpStep';
import { PrivacyPolicy } from '@/feature/progress/healthSync/components/PrivacyPolicy';
import { SyncStyledBtn } from '@/feature/progress/healthSync/components/SyncStyledBtn';
import { mfpShareThumb } from '@/feature/progress/healthSync/images';
import { getMfpDiaryShare, getMfpIsEnableInProgress } from '@/feature/progress/healthSync/selectors';
import { Touchable } from '@/ui/buttons/Touchable';
import { SwitchTheme } from '@/ui/form/SwitchTheme';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { videoInlineImages } from '@/ui/video/images';
import { VideoWindow } from '@/ui/video/VideoWindow';

const texts = strings.connectApps;

type Props = { isConnected: boolean; isOnline: boolean };

export const MfpStep1 = ({ isConnected, isOnline }: Props) => {
  const dispatch = useDispatch();
  if (isConnected) return <MfpStep description={texts.mfpConnectedDesc} title={texts.mfpStep1Connected} />;
  return (
    <MfpStep description={texts.mfpConnectDesc} title={texts.mfpStep1Connect}>
      <View style={styles.connect}>
        <SyncStyledBtn disabled={!isOnline} onPress={() => dispatch(openMFPConnectWebView())} text={texts.connect} />
      </View>
      <PrivacyPolicy text={texts.mfpPrivacy} />
    </MfpStep>
  );
};

/** A video that shows how to make the food diary public. */
export const MfpStep2 = () => {
  const [isPlaying, setPlaying] = useState(false);
  return (
    <MfpStep description={texts.mfpShareDesc} title={texts.mfpStep2}>
      <Touchable accessibilityLabel={texts.mfpPlayVideo} onPress={() => setPlaying(true)} style={styles.video}>
        <Image source={mfpShareThumb} style={styles.picture} />
        <View style={styles.shade}>
          <Image source={videoInlineImages.newPlay} style={styles.play} />
        </View>
      </Touchable>
      <VideoWindow
        eventFrom={EVENT_FROM.SETTINGS}
        oneUrlMode
        onClose={() => setPlaying(false)}
        videoUrl={isPlaying ? appConstants.mfpDiaryShareVideo : undefined}
      />
    </MfpStep>
  );
};

/** The switch that shares the food diary. It changes only after the server's response. */
export const MfpStep3 = ({ isConnected, isOnline }: Props) => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  // The server may keep this setting after the account was disconnected.
  const isShared = useAppSelector(getMfpDiaryShare) && isConnected;
  const isChanging = useAppSelector(getMfpIsEnableInProgress);
  return (
    <MfpStep title={texts.mfpStep3}>
      <View style={styles.switch}>
        <SwitchTheme
          accessibilityLabel={texts.mfpStep3Text}
          disabled={!isConnected || isChanging || !isOnline}
          onValueChange={(diaryShare) => {
            dispatch(enableMfpDiaryShare(diaryShare));
          }}
          value={isShared}
        />
        <AnimatedLabel style={[styles.label, !isShared && styles.off]} variant={allowTotalRedesign ? 'sp' : undefined}>
          {texts.mfpStep3Text}
        </AnimatedLabel>
      </View>
    </MfpStep>
  );
};

const { gray3, white } = colorTable.colors;

const styles = StyleSheet.create({
  connect: { flexDirection: 'row', marginTop: 8 },
  video: { alignSelf: 'flex-start', width: 136, height: 100, marginTop: 4, borderRadius: 8, overflow: 'hidden' },
  picture: { width: 136, height: 100 },
  shade: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.45)',
  },
  play: { width: 26, height: 26, tintColor: white },
  switch: { flexDirection: 'row', alignItems: 'center', gap: 12, marginTop: 4 },
  label: { fontSize: 13, color: gray3 },
  off: { opacity: 0.5 },
});
