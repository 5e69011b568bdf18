import { StyleSheet, View } from 'react-native';
import { strings } from '@/core/strings/strings';
import {
  ConnectedDeviceSync,
  type DeviceSyncProps,
} from '@/feature/progress/healthSync/components/ConnectedDeviceSync';
import { DisconnectDevice } from '@/feature/progress/healthSync/components/DisconnectDevice';
import { PrivacyPolicy } from '@/feature/progress/healthSync/components/PrivacyPolicy';
import { SyncStyledBtn } from '@/feature/progress/healthSync/components/SyncStyledBtn';

export type ConnectBlockProps = DeviceSyncProps & {
  isConnected: boolean;
  /** Connects, or ends the connection. */
  onPress: () => void;
  connectButtonLabel?: string;
  /** Leads to where the devices are sold. */
  handleBuyPress?: () => void;
  buyButtonText?: string;
  /** There is nothing to sync. */
  disconnectOnly?: boolean;
  /** Without a connection nothing can be pressed. */
  connectivityInfo: boolean;
  privacyPolicy?: string;
};

/** Connects something; once that is done, syncs it and ends the connection. */
export const ConnectBlock = ({
  isConnected,
  onPress,
  connectButtonLabel = strings.connectApps.connect,
  handleBuyPress,
  buyButtonText = strings.connectApps.buyDevicesText.trim(),
  disconnectOnly = false,
  connectivityInfo,
  privacyPolicy,
  ...sync
}: ConnectBlockProps) => {
  const disabled = !connectivityInfo;
  if (isConnected) {
    return disconnectOnly ? (
      <DisconnectDevice disabled={disabled} onDisconnect={onPress} />
    ) : (
      <ConnectedDeviceSync {...sync} disabled={disabled} onDisconnect={onPress} />
    );
  }
  return (
    <View style={styles.block}>
      <View style={styles.buttons}>
        <SyncStyledBtn disabled={disabled} onPress={onPress} text={connectButtonLabel} />
        {handleBuyPress && <SyncStyledBtn disabled={disabled} onPress={handleBuyPress} text={buyButtonText} />}
      </View>
      {!!privacyPolicy && <PrivacyPolicy text={privacyPolicy} />}
    </View>
  );
};

const styles = StyleSheet.create({
  block: { gap: 12, marginTop: 8 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 16 },
});
