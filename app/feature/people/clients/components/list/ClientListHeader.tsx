import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import {
  applyClientTypeToClientList,
  initClientFilter,
  toggleClientTypeMenu,
} from '@/feature/people/clients/actions/clientList';
import {
  appliedFilter,
  getClientListHeader,
  getClientTypeList,
  getShowClientTypeMenu,
} from '@/feature/people/clients/selectors/clientList';
import { FILTERCLIENTTYPE } from '@/feature/people/clients/types/clientList';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { HeaderDropdownTitle } from '@/ui/menus/header/HeaderDropdownTitle';

/** Shows the selected type of client as a title, and lets the user select another type. */
export const ClientListHeader = () => {
  const dispatch = useDispatch();
  const filter = useAppSelector(appliedFilter);
  const isMenuOpen = useAppSelector(getShowClientTypeMenu);
  const title = useAppSelector((state) => getClientListHeader(state).title);
  const types = useAppSelector(getClientTypeList).filter(({ type }) => type !== filter.view);

  // Replace a filter without a type of client, or with the type for all active clients, by the default filter. The
  // menu offers coached clients and basic members only separately.
  useEffect(() => {
    if (!filter.view || filter.view === FILTERCLIENTTYPE.ACTIVECLIENT) dispatch(initClientFilter());
  }, [dispatch, filter]);

  return (
    <HeaderDropdownTitle
      alignCenter
      data={[{ data: types }]}
      onClose={() => dispatch(toggleClientTypeMenu(false))}
      onOpen={() => dispatch(toggleClientTypeMenu(true))}
      onPress={({ type }) => dispatch(applyClientTypeToClientList(type))}
      showMenu={isMenuOpen}
      testID={TEST_ID.NAV_BAR.CLIENT_TYPE}
      title={title}
    />
  );
};
