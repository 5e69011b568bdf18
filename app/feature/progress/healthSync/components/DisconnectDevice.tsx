import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { strings } from '@/core/strings/strings';
import { LinkText } from '@/ui/buttons/LinkText';

/** In milliseconds. A second press within this time is ignored, because it is a double press. */
const SAME_TAP = 500;

type Props = { onDisconnect: () => void; disabled?: boolean };

/** The button that disconnects a device or app. */
export const DisconnectDevice = ({ onDisconnect, disabled = false }: Props) => {
  const tappedAt = useRef(0);
  const disconnect = () => {
    const now = Date.now();
    if (now - tappedAt.current > SAME_TAP) onDisconnect();
    tappedAt.current = now;
  };
  return (
    <View aria-disabled={disabled} style={[styles.row, disabled && styles.disabled]}>
      <LinkText onPress={disabled ? undefined : disconnect} text={strings.connectedDeviceSync.disconnect} />
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'flex-end', marginLeft: 'auto' },
  disabled: { opacity: 0.5 },
});
