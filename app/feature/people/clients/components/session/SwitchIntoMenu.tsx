import { createContext, type ReactNode, useContext, useState } from 'react';
import { PanResponder, StyleSheet, View } from 'react-native';
import { showSwitchIntoMenu } from '@/common/navigation/headerEvents';
import { lazyScreen } from '@/common/navigation/lazyScreen';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { ignoreClick } from '@/ui/list/ignoreClick';
import { EDGE } from '@/ui/screen/edge';

/* Loaded only when needed: clients never need these components, nor does a trainer who has just started the app. */
const SwitchDrawer = lazyScreen(() => import('./SwitchDrawer'), 'SwitchDrawer');
const SwitchSession = lazyScreen(() => import('./SwitchSession'), 'SwitchSession');

const DisabledContext = createContext(true);
/** True if the drawer can't be opened on the current screen. Used by the buttons that open it. */
export const useIsSwitchMenuDisabled = () => useContext(DisabledContext);

/** The distance in pixels that a finger must move before it counts as a swipe. */
const SWIPE = 20;

const createSwipe = () =>
  PanResponder.create({
    onMoveShouldSetPanResponderCapture: (_event, { moveX, dx, dy }) =>
      moveX - dx < EDGE && dx > SWIPE && dx > 2 * Math.abs(dy),
    onPanResponderGrant: ignoreClick,
    // Open the drawer at the first move of the finger. On Android, a quick swipe reports only one move, because the
    // content under the finger then starts to scroll.
    onPanResponderMove: showSwitchIntoMenu,
  }).panHandlers;

type Props = {
  /** True if the drawer can't be opened on the current screen. */
  disabled: boolean;
  children: ReactNode;
};

/** Adds the drawer with which a trainer switches between their own account and a client's. */
export const SwitchIntoMenu = ({ disabled, children }: Props) => {
  const isTrainer = useAppSelector((state) => User.isSignedIn(state) && User.isTrainer(state));
  const hasClient = useAppSelector(({ session }) => session.cachedUserId !== undefined);
  const [swipe] = useState(createSwipe);
  const hasDrawer = isTrainer && hasClient;
  return (
    <View collapsable={false} style={styles.frame} {...(hasDrawer && !disabled && swipe)}>
      <DisabledContext value={disabled}>{children}</DisabledContext>
      {hasDrawer && <SwitchDrawer disabled={disabled} />}
      {isTrainer && <SwitchSession />}
    </View>
  );
};

const styles = StyleSheet.create({ frame: { flex: 1 } });
