/*
 * Offers connecting, syncing and disconnecting for the iPhone's health store through the shared
 * screen. The permission kept in the store stands for the connection: it selects the button's
 * action and the text, and it adds the banner once granted.
 */
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { endHealthKitConnection, initialHKSync, reHKSync } from '@/feature/progress/healthSync/actions';
import { ConnectedAppScreen } from '@/feature/progress/healthSync/components/ConnectedAppScreen';
import { HealthAppBanner } from '@/feature/progress/healthSync/components/HealthAppBanner';
import { connectImages } from '@/feature/progress/healthSync/images';
import { getHealthKitPermission } from '@/feature/progress/healthSync/selectors';

/**
 * Shared by the first sync and the repeated one, so both report the same place of origin.
 */
const source = 'connectScreen';

/** The screen that connects the iPhone's health store. It works offline, because the data waits in a queue. */
export const HealthKit = () => {
  const dispatch = useDispatch();
  const isConnected = useAppSelector(getHealthKitPermission);
  const { connectedDescription, description } = strings.healthKit;
  return (
    <ConnectedAppScreen
      connect={{
        isConnected,
        // The first connection and a later sync are different actions: initialHKSync runs from
        // this button while there is no permission, and reHKSync from the sync control.
        onPress: () => dispatch(isConnected ? endHealthKitConnection() : initialHKSync({ source })),
        sync: () => dispatch(reHKSync({ source })),
        connectivityInfo: true,
      }}
      icon={connectImages.healthKit}
      name={strings.connectApps.appleHealth}
      text={isConnected ? connectedDescription : description}
      title={strings.connectApps.appleHealthTitle}
    >
      {isConnected && <HealthAppBanner />}
    </ConnectedAppScreen>
  );
};
