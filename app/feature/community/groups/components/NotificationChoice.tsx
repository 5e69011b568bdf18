import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { getGroupNotification, setGroupNotification } from '@/common/user/requests/actions';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { GroupSettingItem } from '@/feature/community/groups/components/GroupSettingItem';
import { GROUP_NOTIFICATION } from '@/feature/community/groups/types';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListSection } from '@/ui/list/ListSection';

const texts = strings.groups;
const { ALL, MENTIONS, NONE } = GROUP_NOTIFICATION;
const choices = [
  { name: texts.notificationAll, value: ALL },
  { name: texts.notificationMention, value: MENTIONS },
  { name: texts.notificationNone, value: NONE },
];

/** Lets the signed-in member select which posts of a group they get notifications for. */
export const NotificationChoice = ({ threadId }: { threadId: number }) => {
  const dispatch = useDispatch();
  const stored = useAppSelector(({ userProfile }) => userProfile.groupNotification);
  const chosen = stored?.threadId === threadId ? stored.notification : undefined;
  useEffect(() => {
    dispatch(getGroupNotification({ threadId }));
  }, [dispatch, threadId]);
  return (
    <>
      <ListSection bottomSeparator={false} title={texts.notificationTitle} topSeparator={false} />
      {choices.map((item) => (
        <GroupSettingItem
          item={item}
          key={item.value}
          onPress={(notification) => dispatch(setGroupNotification({ threadId, notification }))}
          selected={item.value === chosen}
        />
      ))}
      <ListDivider />
    </>
  );
};
