import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useIsFocused } from '@/common/navigation/navigationService';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { HideTalkingHead } from '@/feature/community/chatHead/components/HideTalkingHead';
import { switchMessengerThread } from '@/feature/community/messenger/actions/threads';
import { MainPMSubtitle } from '@/feature/community/messenger/components/header/MainPMSubtitle';
import { ThreadHeaderTitle } from '@/feature/community/messenger/components/header/ThreadHeaderTitle';
import { ThreadPicker } from '@/feature/community/messenger/components/threadPicker/ThreadPicker';
import { buildThreadTitle } from '@/feature/community/messenger/messengerHelpers';
import { getTrainerIdFromUserSettings, getTrainerThreadId } from '@/feature/community/messenger/selectors/threads';
import { ProfilePicture } from '@/ui/images/profile/ProfilePicture';
import { CloseButton } from '@/ui/navbar/BackButton';
import { Header } from '@/ui/navbar/Header';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { FeatureFlagAccessibility } from '@/ui/text/FeatureFlagAccessibility';

const texts = strings.messenger;

const MainTrainerThreadInfo = ({ trainerId }: { trainerId: number }) => {
  const trainer = useAppSelector((state) => User.profileById(state, trainerId));
  if (!trainer) return null;
  return (
    <ThreadPicker>
      <View style={styles.title}>
        <View style={styles.picture}>
          <ProfilePicture profileIconUrl={trainer.profileIconUrl} />
        </View>
        <View>
          <ThreadHeaderTitle title={buildThreadTitle([trainer], true)} />
          <MainPMSubtitle />
        </View>
      </View>
    </ThreadPicker>
  );
};

/** Opens the conversation as soon as the trainer has started it. */
const useThreadToCome = () => {
  const dispatch = useDispatch();
  const isFocused = useIsFocused();
  const threadId = useAppSelector(getTrainerThreadId);
  const [known] = useState(threadId);
  useEffect(() => {
    if (isFocused && threadId !== null && threadId !== known) dispatch(switchMessengerThread(threadId));
  }, [dispatch, isFocused, known, threadId]);
};

/** Shown while a client has no conversation with the main trainer yet. Only the trainer can start it. */
export const EmptyMainTrainerThread = () => {
  useThreadToCome();
  const trainerId = useAppSelector(getTrainerIdFromUserSettings);
  const firstName = useAppSelector((state) => (trainerId ? User.profileById(state, trainerId)?.firstName : undefined));
  if (!trainerId) return null;
  const text =
    firstName && `${texts.nullScreenNoMessagesTextBefore} ${firstName} ${texts.nullScreenNoMessagesTextAfter}`;
  return (
    <FeatureFlagAccessibility>
      <View style={styles.screen}>
        <Header headerLeft={<CloseButton />} headerTitle={<MainTrainerThreadInfo trainerId={trainerId} />} />
        <NullScreen text={text} title={texts.nullScreenNoMessagesTitle} type={NullScreen.Type.NoMessages} />
        <HideTalkingHead />
      </View>
    </FeatureFlagAccessibility>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  title: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  picture: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
});
