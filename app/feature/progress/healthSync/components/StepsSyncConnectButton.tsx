import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { HideTalkingHead } from '@/feature/community/chatHead/components/HideTalkingHead';
import { SyncStyledBtn } from '@/feature/progress/healthSync/components/SyncStyledBtn';
import { hasHealthKit } from '@/platform/health/healthKit';

const canConnect = (state: RootState) =>
  hasHealthKit && !User.isTrainer(state) && !User.isBasicMember(state) && !User.isSyncConnected(state);

/** A button that opens the screen for connecting the iPhone's health store, shown to clients who haven't connected it. */
export const StepsSyncConnectButton = () => {
  const dispatch = useDispatch();
  const isShown = useAppSelector(canConnect);
  if (!isShown) return null;
  const open = () => {
    dispatch(qlUsageThrowEvent(EVENT_ACTION.HEALTH_KIT_PROMPT_STEPS));
    dispatch(navigateTo(RouteNames.HealthKit));
  };
  return (
    <View style={styles.place}>
      <HideTalkingHead />
      <SyncStyledBtn onPress={open} text={strings.connectApps.connect} />
    </View>
  );
};

const styles = StyleSheet.create({ place: { alignSelf: 'center', marginTop: 16 } });
