import { createContext, type ReactNode, useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import { lazyScreen } from '@/common/navigation/lazyScreen';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';

/* Clients never need them, nor does a trainer who has just started the app. */
const SwitchDrawer = lazyScreen(() => import('./SwitchDrawer'), 'SwitchDrawer');
const SwitchSession = lazyScreen(() => import('./SwitchSession'), 'SwitchSession');

const DisabledContext = createContext(true);
/** Can't the drawer be opened on the screen in front? What leads to it says so. */
export const useIsSwitchMenuDisabled = () => useContext(DisabledContext);

type Props = {
  /** The drawer can't be opened here. */
  disabled: boolean;
  children: ReactNode;
};

/** Gives screens the drawer that leads from the trainer's account to a client's and back. */
export const SwitchIntoMenu = ({ disabled, children }: Props) => {
  const isTrainer = useAppSelector((state) => User.isSignedIn(state) && User.isTrainer(state));
  const hasClient = useAppSelector(({ session }) => session.cachedUserId !== undefined);
  return (
    <View style={styles.frame}>
      <DisabledContext value={disabled}>{children}</DisabledContext>
      {isTrainer && hasClient && <SwitchDrawer disabled={disabled} />}
      {isTrainer && <SwitchSession />}
    </View>
  );
};

const styles = StyleSheet.create({ frame: { flex: 1 } });
