/*
 * Selects what an empty group thread shows by checking, in this order, whether the members are
 * loaded, whether there is more than one, and whether the user is a trainer. The order matters:
 * the count can only be read once the list exists.
 */
import { useDispatch } from 'react-redux';
import * as User from '@/common/user/selectors';
import { appConstants } from '@/core/server/constants';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { getUserList, openAddNewMembersScreen } from '@/feature/community/groups/actions';
import { Unavailable } from '@/feature/community/groups/components/Unavailable';
import { areMembersLoading, getGroupById, getGroupMembers } from '@/feature/community/groups/selectors';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { VideoNullScreen } from '@/ui/nullScreen/VideoNullScreen';
import { messengerImages } from '@/ui/video/images';

const { addMember, nullScreenNoActivityText, nullScreenNoActivityTitle, nullScreenNoMembersTitle } = strings.messenger;

/** Shown in a group's thread without messages. Trainers see a video about the uses of groups. */
export const GroupEmptyScreen = ({ groupId }: { groupId: number }) => {
  const dispatch = useDispatch();
  // The group may be missing from the store, so the name falls back to an empty text.
  const name = useAppSelector(getGroupById(groupId))?.name ?? '';
  const members = useAppSelector(getGroupMembers(groupId));
  const isLoading = useAppSelector(areMembersLoading(groupId));
  const isTrainer = useAppSelector(User.isTrainer);
  // A missing list isn't an empty one: it leads to a retry that loads the members, not to the
  // invitation to add some.
  if (!members) return <Unavailable inProgress={isLoading} onRetry={() => dispatch(getUserList(groupId))} />;
  // Lists of 0 and 1 both end here, while 2 members go on to the checks below.
  if (members.length <= 1) {
    return (
      <NullScreen
        onRetry={() => dispatch(openAddNewMembersScreen(groupId, name))}
        retryText={addMember}
        title={nullScreenNoMembersTitle}
        type={NullScreen.Type.GroupNoMembers}
      />
    );
  }
  if (!isTrainer) return <NullScreen text="" title={nullScreenNoActivityTitle} type={NullScreen.Type.NoMessages} />;
  return (
    <VideoNullScreen
      text={nullScreenNoActivityText}
      thumbnail={messengerImages.groupVideo}
      title={nullScreenNoActivityTitle}
      videoUrl={appConstants.groupMessageVideo}
    />
  );
};
