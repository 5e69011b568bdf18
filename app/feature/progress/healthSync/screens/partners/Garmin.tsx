/*
 * Connects the shared partner screen to the Garmin actions and to the garmin part of the store.
 * The link state from useConnection picks both the text and what the button does, while the time
 * of the last sync comes from the store.
 */
import { useDispatch } from 'react-redux';
import { connectedType } from '@/core/externalLinks/externalLinks';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { connectGarmin, disconnectGarmin, infoGarmin, syncGarmin } from '@/feature/progress/healthSync/actions';
import { ConnectedAppScreen } from '@/feature/progress/healthSync/components/ConnectedAppScreen';
import { connectImages } from '@/feature/progress/healthSync/images';
import { promptDisconnect } from '@/feature/progress/healthSync/promptDisconnect';
import { useConnection } from '@/feature/progress/healthSync/useConnection';

const texts = strings.garmin;

export const Garmin = () => {
  const dispatch = useDispatch();
  const { isConnected, connectivityInfo } = useConnection(connectedType.garmin);
  const lastSyncedAt = useAppSelector(({ garmin }) => garmin.lastSyncedAt);
  const disconnect = () => dispatch(disconnectGarmin());
  return (
    <ConnectedAppScreen
      connect={{
        isConnected,
        connectivityInfo,
        // The choice uses isConnected from the latest render. A linked account leads to the
        // prompt, which receives disconnect as a callback; otherwise the connection starts at
        // once.
        onPress: () => dispatch(isConnected ? promptDisconnect(texts.name, disconnect) : connectGarmin()),
        sync: () => dispatch(syncGarmin()),
        // Nothing is stored here from the result. The time on this screen comes from
        // garmin.lastSyncedAt through the selector above.
        getLastSyncedDate: () => dispatch(infoGarmin()),
        lastSyncedAt,
        privacyPolicy: texts.privacyPolicyText,
      }}
      icon={connectImages.garmin}
      name={texts.name}
      text={isConnected ? texts.connectedDescription : texts.description}
      title={strings.connectApps.garminTitle}
    />
  );
};
