import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { changeConnectionType, connectivityChange } from '@/core/connectivity/actions';
import { reception } from '@/core/server/reception';
import { network } from '@/platform/network/network';

/** Stores every change of the connection that the system reports while this component is mounted. */
export function ConnectivityChange() {
  const dispatch = useDispatch();
  useEffect(() => {
    const stop = network.listen(({ type, isConnected }) => {
      reception.cutOffAt = isConnected ? 0 : reception.cutOffAt || Date.now();
      dispatch(changeConnectionType(type));
      dispatch(connectivityChange(isConnected));
    });
    return () => {
      stop();
      // The listener has been removed, so the app can't notice when the connection returns. So treat the phone as
      // connected: otherwise the app wouldn't send a reply that the user writes in a notification, for example.
      reception.cutOffAt = 0;
    };
  }, [dispatch]);
  return null;
}
