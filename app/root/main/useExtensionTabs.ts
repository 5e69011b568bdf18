import { useMemo } from 'react';
import { getExtensionConfig } from '@/common/extensions/selectors';
import { useAppSelector } from '@/core/store/select';
import { filterScreensByVisibleRole } from '@/feature/home/extensions/tabs';
import type { VisibleRole } from '@/feature/home/extensions/types';

/** The partners' tabs that this role can access, in the format of the tab tables. */
export const useExtensionTabs = (role: VisibleRole) => {
  const { enabledTabs, customHeaders } = useAppSelector(getExtensionConfig);
  return useMemo(
    () => ({ enableExtensionTabs: filterScreensByVisibleRole(enabledTabs, role), headers: customHeaders }),
    [enabledTabs, customHeaders, role],
  );
};
