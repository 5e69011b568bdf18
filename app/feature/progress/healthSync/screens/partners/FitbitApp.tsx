/*
 * Shows the state of the Fitbit link and lets the user connect, reconnect, sync, disconnect or buy
 * a device. The state combines two sources: useConnection tells whether an account is linked, and
 * needsFitbitReconnect whether that link must be renewed. From these come the button's label, its
 * action and the text, which have to agree with each other.
 */
import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { useIsFocused } from '@/common/navigation/navigationService';
import { NutritionSourceType } from '@/common/nutrition/types';
import { disconnectAppServer, getUserProfiles } from '@/common/user/requests/actions';
import * as User from '@/common/user/selectors';
import { connectedType, externalLinks } from '@/core/externalLinks/externalLinks';
import { appConstants } from '@/core/server/constants';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import {
  dismissFitbitBanner,
  getFitbitLastSyncedDate,
  openFitbitConnectWebView,
  syncFitbit,
} from '@/feature/progress/healthSync/actions';
import { ConnectedAppScreen } from '@/feature/progress/healthSync/components/ConnectedAppScreen';
import { connectImages, fitbitProducts } from '@/feature/progress/healthSync/images';
import { promptDisconnect } from '@/feature/progress/healthSync/promptDisconnect';
import { needsFitbitReconnect } from '@/feature/progress/healthSync/selectors';
import { useConnection } from '@/feature/progress/healthSync/useConnection';

const texts = strings.fitbit;

/**
 * Reloads the profile whenever the screen comes to the front. The profile tells whether the user must connect Fitbit again, and
 * this can change on Fitbit's page.
 */
const useProfile = (isConnected: boolean) => {
  const dispatch = useDispatch();
  const userID = useAppSelector((state) => User.id(state, true));
  const isFocused = useIsFocused();
  // biome-ignore lint/correctness/useExhaustiveDependencies: loads the profile again after the connection has changed
  useEffect(() => {
    // Losing focus runs the effect too, but then nothing is requested. While the screen stays in
    // front, a change of isConnected or userID triggers another load.
    if (isFocused) dispatch(getUserProfiles([userID]));
  }, [dispatch, isFocused, isConnected, userID]);
};

export const FitbitApp = () => {
  const dispatch = useDispatch();
  const { isConnected, connectivityInfo } = useConnection(connectedType.fitbit);
  // Without a linked account this is false whatever the selector returns. The hook has to stay on
  // the left of the &&: on the right it would be skipped in some renders, which React's rules for
  // hooks forbid.
  const isExpired = useAppSelector(needsFitbitReconnect) && isConnected;
  const lastSyncedAt = useAppSelector(({ fitbit }) => fitbit.lastSyncedAt);
  useProfile(isConnected);

  // Serves the first connection as well as a reconnection, so both log the same usage event.
  const connect = () => {
    dispatch(openFitbitConnectWebView());
    dispatch(qlUsageThrowEvent(EVENT_ACTION.FITBIT_CONNECT));
  };
  // Goes to promptDisconnect as a callback instead of running straight from the press.
  const disconnect = () => {
    dispatch(disconnectAppServer({ appType: NutritionSourceType.fitbit }));
    dispatch(dismissFitbitBanner());
  };
  const buy = () => {
    externalLinks.openLink(appConstants.fitbitBuyLink);
    dispatch(qlUsageThrowEvent(EVENT_ACTION.FITBIT_BUY));
  };
  // With a linked but expired account, isConnected and isExpired are both true, so this is false:
  // the button shows the reconnect label and calls connect. With no account, isExpired is false,
  // so the label is undefined and the plain description shows.
  const isWorking = isConnected && !isExpired;
  return (
    <ConnectedAppScreen
      connect={{
        isConnected: isWorking,
        connectivityInfo,
        connectButtonLabel: isExpired ? texts.reconnectBanner.button : undefined,
        onPress: isWorking ? () => dispatch(promptDisconnect(strings.connectApps.fitbit, disconnect)) : connect,
        handleBuyPress: buy,
        sync: () => dispatch(syncFitbit()),
        getLastSyncedDate: () => dispatch(getFitbitLastSyncedDate()),
        lastSyncedAt,
        privacyPolicy: texts.privacyPolicyText,
      }}
      icon={connectImages.fitbit}
      imageSource={fitbitProducts}
      name={texts.name}
      text={isExpired ? texts.reconnectBanner.title : isConnected ? texts.connectedDescription : texts.description}
      title={strings.connectApps.fitbitTitle}
    />
  );
};
