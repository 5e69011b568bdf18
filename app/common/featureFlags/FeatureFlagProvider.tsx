import { createContext, type ReactNode, useContext, useMemo } from 'react';
import * as Group from '@/common/group/selectors';
import { useAppSelector } from '@/core/store/select';

/** The flags that decide which layout components use. */
type InterfaceFlags = {
  /** True for the redesigned look, false for the classic one. */
  allowTotalRedesign: boolean;
};

const FeatureFlagContext = createContext<InterfaceFlags>({ allowTotalRedesign: false });

type Props = {
  /**
   * Flags for a screen that always has the same look. Define the object outside the component: a new object on each render
   * would render all consumers again.
   */
  overrides?: Partial<InterfaceFlags>;
  children?: ReactNode;
};

/** Provides the look of the current user to the components inside. */
export function FeatureFlagProvider({ overrides, children }: Props) {
  const allowTotalRedesign = useAppSelector(Group.allowTotalRedesign);
  const flags = useMemo(() => ({ allowTotalRedesign, ...overrides }), [allowTotalRedesign, overrides]);
  return <FeatureFlagContext value={flags}>{children}</FeatureFlagContext>;
}

export const useFeatureFlags = () => useContext(FeatureFlagContext);
