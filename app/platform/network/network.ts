import NetInfo, { type NetInfoState } from '@react-native-community/netinfo';
import { firstValueFrom, Observable } from 'rxjs';
import type { Network, NetworkState } from './types';

// For an iPhone the library would ask a server of its own choice each minute whether it answers. Nobody here wants to know.
NetInfo.configure({ reachabilityShouldRun: () => false });

const read = ({ isConnected, type }: NetInfoState): NetworkState => ({ isConnected: isConnected ?? false, type });

export const network: Network = {
  fetch: () => firstValueFrom(new Observable((known) => network.listen((state) => known.next(state)))),
  listen: (callback) =>
    NetInfo.addEventListener((state) => {
      // Android answers so before it has looked, and tells in a moment what it has seen.
      if (state.type !== 'unknown') callback(read(state));
    }),
};
