/*
 * Renders an element for a test inside the store, feature flag and theme providers. The chosen
 * look supplies a matching pair of theme and state, and the caller's overrides are laid over that
 * pair before anything is drawn.
 */
import { render } from '@testing-library/react-native';
import type { ReactElement, ReactNode } from 'react';
import { Provider } from 'react-redux';
import { legacy_createStore } from 'redux';
import { FeatureFlagProvider } from '@/common/featureFlags/FeatureFlagProvider';
import { stateOf } from '@/common/testing/people';
import { defaultThemeData, defaultThemeDataOld } from '@/common/theme/defaultTheme';
import { ThemeContext } from '@/common/theme/theme';
import type { OverlayTheme, Theme } from '@/common/theme/types';
import { deepMerge } from '@/core/store/deepMerge';
import type { RootState } from '@/core/store/state';

const looks = {
  classic: { theme: defaultThemeDataOld, state: stateOf('fullClient') },
  redesigned: { theme: defaultThemeData, state: stateOf('clubClient') },
};

type Options = { look?: keyof typeof looks; theme?: OverlayTheme; slices?: Partial<RootState> };

/** Renders in the classic or the redesigned look. `theme` and `slices` replace parts of the theme and of the store. */
export const renderIn = (element: ReactElement, { look = 'classic', theme = {}, slices }: Options = {}) => {
  // `slices` is spread last, so a slice given there replaces the whole slice of the look and is
  // not merged into it. The reducer ignores actions, so a dispatch never changes the contents.
  const store = legacy_createStore(() => ({ ...looks[look].state, ...slices }));
  const themed = deepMerge<Theme>(looks[look].theme, theme);
  const wrapper = ({ children }: { children: ReactNode }) => (
    <Provider store={store}>
      <FeatureFlagProvider>
        <ThemeContext value={themed}>{children}</ThemeContext>
      </FeatureFlagProvider>
    </Provider>
  );
  // Passing the providers as `wrapper` keeps them around the element when a test calls `rerender`.
  return render(element, { wrapper });
};
