import { useEffect, useEffectEvent, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { dayjs } from '@/common/dates/dayjs';
import { UiTimestampAmPm } from '@/common/dates/timeHelpers';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { DisconnectDevice } from '@/feature/progress/healthSync/components/DisconnectDevice';
import { refresh } from '@/feature/progress/healthSync/images';
import { LinkText } from '@/ui/buttons/LinkText';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** In milliseconds. The user can start the next sync only after this time. */
const LOCK = 60_000;

export type DeviceSyncProps = {
  sync?: () => void;
  /** Loads the time of the last sync. Called when the component mounts and when it unmounts. */
  getLastSyncedDate?: () => void;
  /** The time of the last sync, in UTC. */
  lastSyncedAt?: string | null;
  hideSync?: boolean;
  hideDisconnect?: boolean;
};
type Props = DeviceSyncProps & { onDisconnect: () => void; disabled?: boolean };

/** Disables the sync button for a while after a sync. A time in the future is ignored, because it must be wrong. */
const useLock = (syncedAt: number) => {
  const [startedAt, setStartedAt] = useState(0);
  const [now, setNow] = useState(Date.now);
  const end = Math.max(startedAt, syncedAt <= Date.now() ? syncedAt : 0) + LOCK;
  useEffect(() => {
    const rest = end - Date.now();
    if (rest <= 0) return;
    const timer = setTimeout(() => setNow(Date.now()), rest);
    return () => clearTimeout(timer);
  }, [end]);
  return { isLocked: end > Math.max(now, Date.now()), lock: () => setStartedAt(Date.now()) };
};

/** Buttons to sync and disconnect a connected device or app, with the time of the last sync. */
export const ConnectedDeviceSync = ({
  sync,
  getLastSyncedDate,
  lastSyncedAt,
  hideSync = false,
  hideDisconnect = false,
  onDisconnect,
  disabled = false,
}: Props) => {
  const time = dayjs.utc(lastSyncedAt || null);
  const { isLocked, lock } = useLock(time.isValid() ? time.valueOf() : 0);
  const ask = useEffectEvent(() => getLastSyncedDate?.());
  useEffect(() => {
    ask();
    return () => ask();
  }, []);

  const { lastSyncedTxt, syncDisabledTxt, syncEnabledTxt } = strings.connectedDeviceSync;
  const start = () => {
    if (!sync) return;
    lock();
    sync();
  };
  return (
    <View style={styles.row}>
      <View style={styles.sync}>
        {!hideSync && (
          <View style={[styles.action, disabled && styles.disabled]}>
            <Image source={refresh} style={styles.icon} />
            {isLocked || disabled ? (
              <AnimatedLabel style={styles.locked}>{isLocked ? syncDisabledTxt : syncEnabledTxt}</AnimatedLabel>
            ) : (
              <LinkText onPress={start} text={syncEnabledTxt} />
            )}
          </View>
        )}
        {time.isValid() && (
          <AnimatedLabel
            style={styles.time}
          >{`${lastSyncedTxt} ${time.local().format(UiTimestampAmPm)}`}</AnimatedLabel>
        )}
      </View>
      {!hideDisconnect && <DisconnectDevice disabled={disabled} onDisconnect={onDisconnect} />}
    </View>
  );
};

const { gray3, lightGray } = colorTable.colors;

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: 16,
    paddingTop: 16,
    borderTopWidth: 1,
    borderTopColor: lightGray,
  },
  sync: { flexShrink: 1, gap: 4 },
  action: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  icon: { width: 16, height: 16 },
  locked: { fontSize: 16, color: gray3 },
  time: { fontSize: 13, color: gray3 },
  disabled: { opacity: 0.5 },
});
