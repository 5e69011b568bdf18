/*
 * Wraps a screen so that the menu drawer surrounds it and the floating buttons are drawn after it.
 * The current route and the store decide what shows: `floatingOver` picks the buttons, and its
 * `addButton` result then feeds the selector that enables the drawer, so the hooks depend on their
 * order.
 */
import { type ComponentType, useDeferredValue } from 'react';
import { shallowEqual } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { selectors, useNavigationListen } from '@/common/navigation/navigationService';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { SwitchIntoMenu } from '@/feature/people/clients/components/session/SwitchIntoMenu';
import { ShortcutMenu } from '@/feature/schedule/addMenu/components/ShortcutMenu';
import { floatingOver } from '@/feature/schedule/addMenu/floating';

/** Adds the add button and its menu above a component. */
export const withAddButtonAndMenu = <Props extends object>(Component: ComponentType<Props>) =>
  function WithAddButtonAndMenu(props: Props) {
    const { allowTotalRedesign } = useFeatureFlags();
    const isSignedIn = useAppSelector(User.isSignedIn);
    const place = useNavigationListen(selectors.placeInFront);
    // `floatingOver` builds a new object on each call, so without `shallowEqual` each store update
    // would render the whole screen again.
    const { addButton, chatHead, qrCode } = useAppSelector(floatingOver(place, allowTotalRedesign), shallowEqual);
    const isTrainer = useAppSelector(User.isTrainer);
    const cachedUserId = useAppSelector(({ session }) => session.cachedUserId);
    const hasDrawer = useNavigationListen(selectors.addMenuEnableDraweMenu(addButton, isTrainer, cachedUserId));
    // Render the floating buttons after the first screen, to keep the start fast.
    const hasShortcuts = useDeferredValue(isSignedIn, false);
    // `isSignedIn` is checked next to its deferred copy because the copy lags: right after a
    // sign-out it can still be true.
    return (
      <SwitchIntoMenu disabled={!hasDrawer}>
        <Component {...props} />
        {isSignedIn && hasShortcuts && (
          <ShortcutMenu addButtonVisible={addButton} isQrCodeVisible={qrCode} talkingHeadVisible={chatHead} />
        )}
      </SwitchIntoMenu>
    );
  };

export default withAddButtonAndMenu;
