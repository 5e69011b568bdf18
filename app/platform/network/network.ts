import NetInfo, { type NetInfoState } from '@react-native-community/netinfo';
import { firstValueFrom, Observable, of, timeout } from 'rxjs';
import type { Network, NetworkState } from './types';

// Otherwise, on iPhones, the library would ask a server of its own choice every minute whether it responds. The app doesn't
// need that.
NetInfo.configure({ reachabilityShouldRun: () => false });

const read = ({ isConnected, type }: NetInfoState): NetworkState => ({ isConnected: isConnected ?? false, type });

const known$ = new Observable<NetworkState>((known) => network.listen((state) => known.next(state)));
/**
 * Android never reports some connections because it has no name for them. After this time the app assumes a connection, and the
 * request itself shows whether there is one.
 */
const unnamed = { first: 1000, with: () => of({ isConnected: true, type: 'unknown' }) };

export const network: Network = {
  fetch: () => firstValueFrom(known$.pipe(timeout(unnamed))),
  listen: (callback) =>
    NetInfo.addEventListener((state) => {
      // Android reports "unknown" before it has checked the connection. The real state follows in a moment.
      if (state.type !== 'unknown') callback(read(state));
    }),
};
