import NetInfo, { type NetInfoState } from '@react-native-community/netinfo';
import { firstValueFrom, Observable, of, timeout } from 'rxjs';
import type { Network, NetworkState } from './types';

// For an iPhone the library would ask a server of its own choice each minute whether it answers. Nobody here wants to know.
NetInfo.configure({ reachabilityShouldRun: () => false });

const read = ({ isConnected, type }: NetInfoState): NetworkState => ({ isConnected: isConnected ?? false, type });

const known$ = new Observable<NetworkState>((known) => network.listen((state) => known.next(state)));
/** Android has no name for some connections, and whoever asks would wait for one forever. The request finds out by itself. */
const unnamed = { first: 1000, with: () => of({ isConnected: true, type: 'unknown' }) };

export const network: Network = {
  fetch: () => firstValueFrom(known$.pipe(timeout(unnamed))),
  listen: (callback) =>
    NetInfo.addEventListener((state) => {
      // Android answers so before it has looked, and tells in a moment what it has seen.
      if (state.type !== 'unknown') callback(read(state));
    }),
};
