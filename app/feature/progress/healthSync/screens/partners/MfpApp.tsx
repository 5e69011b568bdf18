/*
 * Builds the MyFitnessPal page from notices, three steps and, for a linked account, a block for
 * syncing and disconnecting. On opening it requests the current status, and the components then
 * follow the store through useConnection and the selector. Unlike a screen built on
 * ConnectedAppScreen, it lays out its own header, card and scroll view, so layout changes belong
 * here.
 */
import { useEffect } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { NutritionSourceType } from '@/common/nutrition/types';
import { colorTable } from '@/common/theme/colorTable';
import { disconnectAppServer } from '@/common/user/requests/actions';
import { connectedType } from '@/core/externalLinks/externalLinks';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { fetchMfpUpsellCode } from '@/feature/nutrition/mealTracker/actions/conflicts';
import { mfpGetHealthStatus, mfpGetStatus, syncMfp } from '@/feature/progress/healthSync/actions';
import { ConnectedDeviceSync } from '@/feature/progress/healthSync/components/ConnectedDeviceSync';
import { MfpNotices } from '@/feature/progress/healthSync/components/mfp/MfpNotices';
import { MfpStep1, MfpStep2, MfpStep3 } from '@/feature/progress/healthSync/components/mfp/MfpSteps';
import { checkmark, connectImages } from '@/feature/progress/healthSync/images';
import { promptDisconnect } from '@/feature/progress/healthSync/promptDisconnect';
import { getMfpLastSyncedAt } from '@/feature/progress/healthSync/selectors';
import { useConnection } from '@/feature/progress/healthSync/useConnection';
import { Card } from '@/ui/form/Card';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { ScrollView } from '@/ui/screen/ScrollView';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const texts = strings.connectApps;

/** MyFitnessPal: the three steps for sharing the food diary with the trainer, and buttons for a connected account. */
export const MfpApp = () => {
  const dispatch = useDispatch();
  // In this component the flag affects just the title in the navbar and the variant of the
  // heading.
  const { allowTotalRedesign } = useFeatureFlags();
  // Renamed because it is used as a plain yes or no: steps 1 and 3 receive it, and the sync block
  // is disabled when it is false.
  const { isConnected, connectivityInfo: isOnline } = useConnection(connectedType.mfp);
  const lastSyncedAt = useAppSelector(getMfpLastSyncedAt);
  // The three requests start together when the screen mounts, and none waits for another. Since
  // dispatch keeps its identity for the same store, they don't repeat on later renders. A later
  // refresh of the status goes through getLastSyncedDate below, which dispatches mfpGetStatus
  // again.
  useEffect(() => {
    dispatch(mfpGetStatus());
    dispatch(mfpGetHealthStatus());
    dispatch(fetchMfpUpsellCode());
  }, [dispatch]);
  // Passed to promptDisconnect by the sync block, so a press on its disconnect control dispatches
  // the prompt and not this request.
  const disconnect = () => dispatch(disconnectAppServer({ appType: NutritionSourceType.mFP }));
  return (
    <View style={styles.screen}>
      <Header
        {...buildHeaderProps({
          headerLeft: <BackButton />,
          headerTitle: allowTotalRedesign ? texts.fitnessPalTitle : '',
        })}
      />
      <Card>
        <ScrollView contentContainerStyle={styles.content}>
          <MfpNotices />
          <View style={styles.partner}>
            <View style={styles.mark}>
              <Image source={connectImages.mfp} style={styles.icon} />
              {isConnected && <Image source={checkmark} style={styles.checkmark} />}
            </View>
            <View style={styles.steps}>
              <AnimatedLabel
                accessibilityRole="header"
                style={styles.name}
                variant={allowTotalRedesign ? 'h3' : undefined}
              >
                {texts.mfp}
              </AnimatedLabel>
              <MfpStep1 isConnected={isConnected} isOnline={isOnline} />
              <MfpStep2 />
              <MfpStep3 isConnected={isConnected} isOnline={isOnline} />
              {isConnected && (
                <ConnectedDeviceSync
                  disabled={!isOnline}
                  getLastSyncedDate={() => dispatch(mfpGetStatus())}
                  lastSyncedAt={lastSyncedAt}
                  onDisconnect={() => dispatch(promptDisconnect(texts.myFitnessPal, disconnect))}
                  sync={() => dispatch(syncMfp())}
                />
              )}
            </View>
          </View>
        </ScrollView>
      </Card>
    </View>
  );
};

const { dark, white } = colorTable.colors;

/**
 * The checkmark is placed relative to mark, so mark must be as small as the icon. Its alignSelf
 * prevents the row from stretching it to the height of the steps, which would push the 60% offset
 * far down. With a 32 point icon the offset is 19.2, and the 20 point checkmark ends at 39.2,
 * about 7 points beyond the icon's corner.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: white },
  content: { gap: 16, padding: 16, paddingBottom: 32 },
  partner: { flexDirection: 'row', gap: 16 },
  mark: { alignSelf: 'flex-start' },
  icon: { width: 32, height: 32 },
  checkmark: { position: 'absolute', top: '60%', left: '60%', width: 20, height: 20 },
  steps: { flex: 1, gap: 20 },
  name: { fontSize: 20, fontWeight: '500', color: dark },
});
