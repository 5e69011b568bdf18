import { useMemo } from 'react';
import * as User from '@/common/user/selectors';
import { ClientRole } from '@/common/user/types';
import { useAppSelector } from '@/core/store/select';
import { VisibleRole } from '@/feature/home/extensions/types';
import { MainScreen } from '@/root/main/MainScreen';
import { getClientSessionRoutes } from '@/root/main/tabTables';
import { clientTitle } from '@/root/main/titles';
import { useExtensionTabs } from '@/root/main/useExtensionTabs';

/** The main screen while a trainer works in a client's account. */
export function SessionMain() {
  const disableForBasicMember = useAppSelector((state) => User.profile(state).role === ClientRole.Basic);
  const extensions = useExtensionTabs(VisibleRole.TrainerViewClient);
  const routes = useMemo(
    () => getClientSessionRoutes({ disableForBasicMember, ...extensions }),
    [disableForBasicMember, extensions],
  );
  return <MainScreen renderNavBarTitleSection={clientTitle} routes={routes} />;
}
