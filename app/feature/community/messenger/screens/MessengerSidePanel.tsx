import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { unsubscribeFromProgram } from '@/feature/community/groups/actions';
import { GroupPicture } from '@/feature/community/groups/components/GroupPicture';
import { GroupScreen } from '@/feature/community/groups/components/GroupScreen';
import { Unavailable } from '@/feature/community/groups/components/Unavailable';
import { useGroupProgram } from '@/feature/community/groups/components/useGroupProgram';
import { getGroupById, getGroupSize, isGroupAdmin, isGroupBusy } from '@/feature/community/groups/selectors';
import { openAttachProgram, openEditProgram } from '@/feature/community/messenger/actions/sidePanel';
import { PlanItem } from '@/feature/community/messenger/components/sidePanel/PlanItem';
import { SidePanelWodItem } from '@/feature/community/messenger/components/sidePanel/SidePanelWodItem';
import { useThreadAttachments } from '@/feature/community/messenger/components/sidePanel/useThreadAttachments';
import { alert } from '@/platform/alert/alert';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { StyledButton } from '@/ui/buttons/StyledButton';
import { ListSectionTitle } from '@/ui/list/ListSectionTitle';
import { PagedList } from '@/ui/list/PagedList';
import { ProgressLayoutOverlay } from '@/ui/loading/ProgressLayoutOverlay';
import { column } from '@/ui/screen/screenSize';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const texts = strings.groups;
const { noWorkouts, workouts } = strings.messenger.sidePanel;

const renderWorkout = ({ item }: { item: number }) => <SidePanelWodItem messageAttachmentID={item} />;

/** Shows details of a group, the program that its members follow, and the workouts that were shared in its thread. */
export const MessengerSidePanel = ({ route }: ScreenProps<'MessengerSidePanelTrainer'>) => {
  const { groupID, threadID } = route.params;
  const dispatch = useDispatch();
  const showActionSheet = useActionSheet();
  const group = useAppSelector(getGroupById(groupID));
  const size = useAppSelector(getGroupSize(groupID)) ?? group?.numberOfUsers;
  const isLeader = useAppSelector(isGroupAdmin(groupID));
  const inProgress = useAppSelector(isGroupBusy(groupID));
  const { program, isKnown, isLoading, reload } = useGroupProgram(groupID);
  const shared = useThreadAttachments(threadID, 'workout');
  // The list of groups may still contain the name of an earlier program.
  const listed = group?.masterProgram?.id === program.program?.id ? group?.masterProgram?.name : undefined;
  const name = program.program?.name ?? listed ?? '';

  const attach = () => dispatch(openAttachProgram(groupID, `${texts.attachTo} ${group?.name ?? ''}`));
  const askToDetach = () =>
    alert.show({
      title: texts.detachTitle,
      message: texts.detachMessage(name),
      buttons: [
        { text: texts.cancel, style: 'cancel' },
        { text: texts.detach, style: 'destructive', onPress: () => dispatch(unsubscribeFromProgram(groupID)) },
      ],
    });
  const openMenu = buildActionSheet(
    [
      { option: texts.editStartDate, action: () => dispatch(openEditProgram(groupID)) },
      {
        option: texts.subscribeAs,
        action: () => dispatch(navigateTo(RouteNames.SubscribeAsScreen, { groupID }, `programType/${groupID}`)),
      },
      { option: texts.replaceProgram, action: attach },
      { option: texts.detachProgram, destructive: true, action: askToDetach },
      { option: strings.moreMenu.cancel },
    ],
    showActionSheet,
    name,
  );
  const drawProgram = () => {
    if (program.program) {
      return (
        <PlanItem
          duration={program.program.duration}
          isGroupAdmin={isLeader}
          onMenuPress={openMenu}
          startDate={program.startDate}
          title={name}
        />
      );
    }
    return (
      <>
        <AnimatedLabel style={styles.text}>{isLeader ? texts.noProgram : texts.noProgramYet}</AnimatedLabel>
        {isLeader && <StyledButton buttonStyle={styles.button} onPress={attach} text={texts.attachProgram} />}
      </>
    );
  };
  const drawNoWorkouts = () => {
    if (shared.isKnown) return <AnimatedLabel style={[styles.text, styles.empty]}>{noWorkouts}</AnimatedLabel>;
    if (shared.isLoading) return <ActivityIndicator color={gray3} style={styles.empty} />;
    return (
      <View style={styles.empty}>
        <LinkButton onPress={shared.reload} text={strings.dialogs.tryAgain} />
      </View>
    );
  };
  return (
    <GroupScreen inProgress={inProgress} title={texts.info}>
      {isKnown ? (
        <>
          <PagedList
            {...shared.pages}
            contentContainerStyle={styles.content}
            data={shared.ids}
            keyExtractor={String}
            ListEmptyComponent={drawNoWorkouts()}
            ListHeaderComponent={
              <>
                <View style={styles.group}>
                  <GroupPicture icon={group?.icon} size={90} />
                  <AnimatedLabel style={styles.name}>{group?.name}</AnimatedLabel>
                  {size !== undefined && <AnimatedLabel style={styles.size}>{texts.membersAmount(size)}</AnimatedLabel>}
                </View>
                <ListSectionTitle text={texts.program} />
                <View style={styles.program}>{drawProgram()}</View>
                <ListSectionTitle text={workouts} />
              </>
            }
            removeClippedSubviews={false}
            renderItem={renderWorkout}
          />
          <ProgressLayoutOverlay refreshingDown={shared.isAppending} />
        </>
      ) : (
        <Unavailable inProgress={isLoading} onRetry={reload} />
      )}
    </GroupScreen>
  );
};

const { dark, gray3 } = colorTable.colors;

const styles = StyleSheet.create({
  content: { ...column, paddingBottom: 32 },
  group: { alignItems: 'center', padding: 24 },
  name: { marginTop: 12, fontSize: 22, lineHeight: 28, fontWeight: '700', textAlign: 'center', color: dark },
  size: { marginTop: 4, fontSize: 15, color: gray3 },
  program: { gap: 16, paddingVertical: 12, paddingHorizontal: 16 },
  empty: { padding: 16 },
  text: { fontSize: 15, lineHeight: 21, color: gray3 },
  button: { alignSelf: 'flex-start' },
});
