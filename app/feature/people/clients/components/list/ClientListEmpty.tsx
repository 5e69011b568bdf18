import { useDispatch } from 'react-redux';
import { strings } from '@/core/strings/strings';
import { refreshClientList } from '@/feature/people/clients/actions/clientList';
import { CLIENT_LIST_MODE, type ClientListMode } from '@/feature/people/clients/types/clientList';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

const { clientListFilter, clientListSearch } = strings.nullScreen;

type Props = { mode: ClientListMode; hasFailed: boolean };

/** Explains why the client list is empty. */
export const ClientListEmpty = ({ mode, hasFailed }: Props) => {
  const dispatch = useDispatch();
  if (hasFailed) {
    return <NullScreen onRetry={() => dispatch(refreshClientList())} type={NullScreen.Type.SomethingWentWrong} />;
  }
  if (mode === CLIENT_LIST_MODE.NORMAL) return <NullScreen type={NullScreen.Type.Data} />;
  const { title, description } = mode === CLIENT_LIST_MODE.SEARCH ? clientListSearch : clientListFilter;
  return <NullScreen text={description} title={title} type={NullScreen.Type.Search} />;
};
