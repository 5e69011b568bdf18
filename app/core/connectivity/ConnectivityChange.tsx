import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { changeConnectionType, connectivityChange } from '@/core/connectivity/actions';
import { reception } from '@/core/server/reception';
import { network } from '@/platform/network/network';

/** Tells the store of every report that the system makes on its connection, as long as it is mounted. */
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
      // There may be a connection again before anybody hears of it, such as for an answer given from a notification.
      reception.cutOffAt = 0;
    };
  }, [dispatch]);
  return null;
}
