import { createContext, type ReactNode, useContext, useMemo } from 'react';
import * as Group from '@/common/group/selectors';
import { useAppSelector } from '@/core/store/select';

/** What decides how screens are laid out. */
type InterfaceFlags = {
  /** The redesigned look in place of the classic one. */
  allowTotalRedesign: boolean;
};

const FeatureFlagContext = createContext<InterfaceFlags>({ allowTotalRedesign: false });

type Props = {
  /** For screens that always wear one look. Keep the record outside the component. */
  overrides?: Partial<InterfaceFlags>;
  children?: ReactNode;
};

/** Tells everything inside which look the signed-in user has. */
export function FeatureFlagProvider({ overrides, children }: Props) {
  const allowTotalRedesign = useAppSelector(Group.allowTotalRedesign);
  const flags = useMemo(() => ({ allowTotalRedesign, ...overrides }), [allowTotalRedesign, overrides]);
  return <FeatureFlagContext value={flags}>{children}</FeatureFlagContext>;
}

export const useFeatureFlags = () => useContext(FeatureFlagContext);
