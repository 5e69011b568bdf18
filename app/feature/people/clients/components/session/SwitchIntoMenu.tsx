import { createContext, type ReactNode, useContext, useState } from 'react';
import { PanResponder, StyleSheet, View } from 'react-native';
import { showSwitchIntoMenu } from '@/common/navigation/headerEvents';
import { lazyScreen } from '@/common/navigation/lazyScreen';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { ignoreClick } from '@/ui/list/ignoreClick';
import { EDGE } from '@/ui/screen/edge';

/* Clients never need them, nor does a trainer who has just started the app. */
const SwitchDrawer = lazyScreen(() => import('./SwitchDrawer'), 'SwitchDrawer');
const SwitchSession = lazyScreen(() => import('./SwitchSession'), 'SwitchSession');

const DisabledContext = createContext(true);
/** Can't the drawer be opened on the screen in front? What leads to it says so. */
export const useIsSwitchMenuDisabled = () => useContext(DisabledContext);

/** How far a finger has to move before it is a swipe. */
const SWIPE = 20;

const createSwipe = () =>
  PanResponder.create({
    onMoveShouldSetPanResponderCapture: (_event, { moveX, dx, dy }) =>
      moveX - dx < EDGE && dx > SWIPE && dx > 2 * Math.abs(dy),
    onPanResponderGrant: ignoreClick,
    // Android tells of a quick swipe's first move before it scrolls what lies there, and then of no other.
    onPanResponderMove: showSwitchIntoMenu,
  }).panHandlers;

type Props = {
  /** The drawer can't be opened here. */
  disabled: boolean;
  children: ReactNode;
};

/** Gives screens the drawer that leads from the trainer's account to a client's and back. */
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
