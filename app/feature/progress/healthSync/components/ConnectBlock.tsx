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
  /** Connects the device or app, or disconnects it if it is connected. */
  onPress: () => void;
  connectButtonLabel?: string;
  /** Opens the shop for the devices. */
  handleBuyPress?: () => void;
  buyButtonText?: string;
  /** Hides the sync button, because there is nothing to sync. */
  disconnectOnly?: boolean;
  /** True if the phone is online. Otherwise the buttons are disabled. */
  connectivityInfo: boolean;
  privacyPolicy?: string;
};

/** A button that connects a device or app. When it is connected, buttons to sync and disconnect it. */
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
