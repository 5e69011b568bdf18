/*
 * Connects the shared partner screen to the Withings actions and adds the offers below it, whether
 * or not an account is linked. The link state comes from useConnection and the sync time from the
 * withings part of the store, so the screen changes when those change and not as a direct result
 * of a press.
 */
import { useDispatch } from 'react-redux';
import { connectedType } from '@/core/externalLinks/externalLinks';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import {
  disconnectWithings,
  getWithingsLastSyncedDate,
  openWithingsPage,
  syncWithings,
} from '@/feature/progress/healthSync/actions';
import { ConnectedAppScreen } from '@/feature/progress/healthSync/components/ConnectedAppScreen';
import { WithingsOffers } from '@/feature/progress/healthSync/components/partners/WithingsOffers';
import { connectImages } from '@/feature/progress/healthSync/images';
import { useConnection } from '@/feature/progress/healthSync/useConnection';

const texts = strings.withings;

export const Withings = () => {
  const dispatch = useDispatch();
  const { isConnected, connectivityInfo } = useConnection(connectedType.withings);
  const lastSyncedAt = useAppSelector(({ withings }) => withings.lastSyncedAt);
  // Used just while no account is linked. A press on a linked account dispatches
  // disconnectWithings directly, without promptDisconnect on this screen.
  const connect = () => {
    dispatch(openWithingsPage('link'));
    dispatch(qlUsageThrowEvent(EVENT_ACTION.WITHINGS_CONNECT));
  };
  return (
    <ConnectedAppScreen
      connect={{
        isConnected,
        connectivityInfo,
        onPress: isConnected ? () => dispatch(disconnectWithings()) : connect,
        sync: () => dispatch(syncWithings()),
        // Dispatched for its effect on the store as far as this screen is concerned: the time
        // shown is read from withings.lastSyncedAt.
        getLastSyncedDate: () => dispatch(getWithingsLastSyncedDate()),
        lastSyncedAt,
        privacyPolicy: texts.privacyPolicyText,
      }}
      icon={connectImages.withings}
      name={texts.name}
      text={isConnected ? texts.connectedDescription : texts.description}
      title={strings.connectApps.withingsTitle}
    >
      <WithingsOffers />
    </ConnectedAppScreen>
  );
};
