/*
 * Offers connecting, syncing and disconnecting for Health Connect, together with help on
 * permissions. One stored value, the time of the last sync, decides the button's action and the
 * wording of both the description and the help. The links to the settings and to data management
 * stay visible in either state.
 */
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import {
  connectHC,
  disconnectHC,
  openHCDataManagement,
  openHCSettings,
  startHCDataSync,
} from '@/feature/progress/healthSync/actions';
import { ConnectedAppScreen } from '@/feature/progress/healthSync/components/ConnectedAppScreen';
import { HealthAppLabel } from '@/feature/progress/healthSync/components/HealthAppLabel';
import { connectImages } from '@/feature/progress/healthSync/images';
import { LinkText } from '@/ui/buttons/LinkText';

/** The screen that connects Android's health store. It works offline, because the data waits in a queue. */
export const HealthConnect = () => {
  const dispatch = useDispatch();
  // Disconnecting the health store clears this time. So it also tells whether the store is connected.
  const lastSyncedAt = useAppSelector(({ healthData }) => healthData.lastSyncedAt);
  // An unset time counts as not connected. After connectHC is dispatched, the screen therefore
  // keeps its unconnected texts until a time is in the store.
  const isConnected = Boolean(lastSyncedAt);
  const texts = strings.healthConnect;
  return (
    <ConnectedAppScreen
      connect={{
        isConnected,
        // Uses the same flag as the texts, so the action matches what the user reads. Code that
        // clears or fills lastSyncedAt for another reason would also switch this button.
        onPress: () => dispatch(isConnected ? disconnectHC() : connectHC()),
        // No getLastSyncedDate is passed along with this, because the time is already kept in the
        // healthData state.
        sync: () => dispatch(startHCDataSync()),
        lastSyncedAt,
        connectivityInfo: true,
      }}
      icon={connectImages.healthConnect}
      name={strings.connectApps.healthConnectTitle}
      text={isConnected ? texts.connectedDescription : texts.description}
      title={strings.connectApps.healthConnectTitle}
    >
      <View style={styles.help}>
        <HealthAppLabel title>{isConnected ? texts.permissionsTitle : texts.notAskedTitle}</HealthAppLabel>
        <HealthAppLabel>{isConnected ? texts.permissionsText : texts.notAskedText}</HealthAppLabel>
        <View style={styles.links}>
          <LinkText onPress={() => dispatch(openHCSettings())} text={texts.openSettings} />
          <LinkText onPress={() => dispatch(openHCDataManagement())} text={texts.manageData} />
        </View>
      </View>
    </ConnectedAppScreen>
  );
};

const styles = StyleSheet.create({
  help: { marginTop: 16 },
  links: { alignItems: 'flex-start', gap: 16 },
});
