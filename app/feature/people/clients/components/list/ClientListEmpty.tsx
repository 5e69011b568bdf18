import { useDispatch } from 'react-redux';
import { refreshClientList } from '@/feature/people/clients/actions/clientList';
import { CLIENT_LIST_MODE, type ClientListMode } from '@/feature/people/clients/types/clientList';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { TextNullScreen } from '@/ui/nullScreen/TextNullScreen';

const { ClientListSearch, ClientListFilter } = TextNullScreen.Type;

type Props = { mode: ClientListMode; hasFailed: boolean };

/** Why there is nobody in the list. */
export const ClientListEmpty = ({ mode, hasFailed }: Props) => {
  const dispatch = useDispatch();
  if (hasFailed) {
    return <NullScreen onRetry={() => dispatch(refreshClientList())} type={NullScreen.Type.SomethingWentWrong} />;
  }
  if (mode === CLIENT_LIST_MODE.SEARCH) return <TextNullScreen type={ClientListSearch} />;
  if (mode === CLIENT_LIST_MODE.FILTER) return <TextNullScreen type={ClientListFilter} />;
  return <NullScreen type={NullScreen.Type.Data} />;
};
