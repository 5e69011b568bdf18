import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { getNullScreenText } from '@/common/programs/getNullScreenText';
import { DurationType } from '@/common/programs/types';
import * as User from '@/common/user/selectors';
import { Status } from '@/core/requests/fetchStatus';
import { useAppSelector } from '@/core/store/select';
import { refreshProgramsAndPhases } from '@/feature/training/programs/actions';
import { OnDemandTraining } from '@/feature/training/programs/components/OnDemandTraining';
import { PhasedProgramSection } from '@/feature/training/programs/components/PhasedProgramSection';
import { ProgramFailure } from '@/feature/training/programs/components/ProgramFailure';
import { ProgramNullScreen } from '@/feature/training/programs/components/ProgramNullScreen';
import { getUserProgramsData, getUserProgramsStatus } from '@/feature/training/programs/selectors';
import { useDailyRefresh } from '@/feature/training/programs/useDailyRefresh';
import { useShowNullScreen } from '@/feature/training/programs/useShowNullScreen';
import { Card } from '@/ui/form/Card';
import { ListDivider } from '@/ui/list/ListDivider';
import { GreyRows } from '@/ui/loading/GreyRows';
import { ProgressLayoutOverlay } from '@/ui/loading/ProgressLayoutOverlay';
import { RefreshTintedControl } from '@/ui/loading/RefreshTintedControl';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { ScrollView } from '@/ui/screen/ScrollView';
import { FeatureFlagAccessibility } from '@/ui/text/FeatureFlagAccessibility';

/** Shows the client's programs, with the current phase and the workouts of each. */
export const PlanTab = () => {
  const dispatch = useDispatch();
  const userID = useAppSelector(User.getClientContext);
  const programs = useAppSelector(getUserProgramsData(userID)) ?? [];
  const isRefreshing = useAppSelector(getUserProgramsStatus(userID)) === Status.Refreshing;
  const { showNullScreen, loading, failed } = useShowNullScreen();
  const refresh = () => dispatch(refreshProgramsAndPhases());
  useDailyRefresh(userID, showNullScreen && !loading);

  const drawNullScreen = () => {
    if (loading) return <GreyRows height={112} />;
    if (failed) return <ProgramFailure />;
    if (programs.length < 2) return <ProgramNullScreen />;
    const { title, description } = getNullScreenText(false, false, 'workouts', 0);
    return <NullScreen size={NullScreen.Size.Medium} text={description} title={title} type={NullScreen.Type.Plans} />;
  };
  return (
    <FeatureFlagAccessibility>
      <Card>
        <ScrollView
          contentContainerStyle={styles.content}
          refreshControl={<RefreshTintedControl onRefresh={refresh} refreshing={false} />}
        >
          {showNullScreen
            ? drawNullScreen()
            : programs.map((program, index) => {
                const Section =
                  program.durationType === DurationType.OnDemand ? OnDemandTraining : PhasedProgramSection;
                return (
                  // Use the id of the subscription, because a client can be subscribed to the same program twice.
                  <View key={program.userProgramID ?? 'own'}>
                    {index > 0 && <ListDivider />}
                    <Section userID={userID} userProgram={program} />
                  </View>
                );
              })}
        </ScrollView>
        <ProgressLayoutOverlay refreshingDown={isRefreshing && !showNullScreen} />
      </Card>
    </FeatureFlagAccessibility>
  );
};

const styles = StyleSheet.create({
  content: { flexGrow: 1 },
});
