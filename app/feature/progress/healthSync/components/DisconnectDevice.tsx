import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { strings } from '@/core/strings/strings';
import { LinkText } from '@/ui/buttons/LinkText';

/** Milliseconds within which a second tap is the same wish. */
const SAME_TAP = 500;

type Props = { onDisconnect: () => void; disabled?: boolean };

/** Ends a connection. */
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
