import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import { setCurrentTrainingPhase } from '@/common/programs/actions';
import { getShownPhase } from '@/common/programs/phases';
import { getPlanDataStatusFromState } from '@/common/programs/selectors';
import { EditPlanMode } from '@/common/programs/types';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { ExpiredBanner } from '@/feature/training/programs/components/ExpiredBanner';
import { LinkIcon } from '@/feature/training/programs/components/LinkIcon';
import { PhaseRow } from '@/feature/training/programs/components/PhaseRow';
import { openEditor, usePhaseMenu } from '@/feature/training/programs/components/usePhaseMenu';
import { convertPhaseForRendering } from '@/feature/training/programs/phaseRendering';
import { useProgramTitle } from '@/feature/training/programs/useProgram';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { Card } from '@/ui/form/Card';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListSection } from '@/ui/list/ListSection';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { HeaderTitle } from '@/ui/navbar/HeaderTitle';
import { getAppBarTitleColor } from '@/ui/navbar/themeColorGetters';
import { FlatList } from '@/ui/screen/FlatList';
import { column } from '@/ui/screen/screenSize';

const Divider = () => <ListDivider offset={50} />;

/** Lists the phases of a program. The selected one is shown on the plan tab. */
export const PhaseList = ({ route: { params } }: ScreenProps<'PhaseList'>) => {
  const { userProgram } = params;
  const dispatch = useDispatch();
  const openMenu = usePhaseMenu();
  const titleColor = getAppBarTitleColor(useTheme());
  const userID = useAppSelector(User.getClientContext);
  const userProgramID = userProgram?.userProgramID ?? null;
  const phases = useAppSelector((state) => getPlanDataStatusFromState(state, userID, userProgramID));
  const inProgress = useAppSelector((state) => state.trainingPlans.bottomInProgress);
  const title = useProgramTitle(userProgram, userID);

  const isCustom = userProgramID === null;
  const rows = convertPhaseForRendering({ ...phases, selectedPlanID: getShownPhase(phases)?.id });
  const addPhase = () => dispatch(openEditor(EditPlanMode.Add));
  return (
    <View style={styles.screen}>
      <Header
        {...buildHeaderProps({
          headerLeft: <BackButton />,
          headerTitle: isCustom ? (
            title
          ) : (
            <View style={styles.title}>
              <HeaderTitle style={styles.name}>{title}</HeaderTitle>
              <LinkIcon color={titleColor} />
            </View>
          ),
        })}
      />
      <Card>
        <FlatList
          contentContainerStyle={styles.rows}
          data={rows}
          ItemSeparatorComponent={Divider}
          keyExtractor={({ id }) => String(id)}
          ListFooterComponent={
            isCustom ? (
              <LinkButton linkButtonStyle={styles.add} onPress={addPhase} text={strings.phase.addNewPhase} />
            ) : null
          }
          ListHeaderComponent={
            <>
              {rows.some(({ isLastAndExpired }) => isLastAndExpired) && <ExpiredBanner />}
              <ListSection title={strings.phase.phaseSectionTitle} />
            </>
          }
          renderItem={({ item }) => (
            <PhaseRow
              onOptionsPress={isCustom ? openMenu : undefined}
              onPress={(id) => dispatch(setCurrentTrainingPhase(userProgramID, id))}
              phase={item}
            />
          )}
          showsVerticalScrollIndicator={false}
        />
        <FullScreenLoader inProgress={inProgress} />
      </Card>
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  title: { flexShrink: 1, flexDirection: 'row', alignItems: 'center' },
  name: { paddingHorizontal: 0 },
  rows: { ...column, paddingBottom: 32 },
  add: { height: 56 },
});
