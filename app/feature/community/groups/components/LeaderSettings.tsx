import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { setAddons, setPermission } from '@/feature/community/groups/actions';
import { GroupSettingItem } from '@/feature/community/groups/components/GroupSettingItem';
import { GroupSettingSwitch } from '@/feature/community/groups/components/GroupSettingSwitch';
import { withPost, withVoices } from '@/feature/community/groups/permission';
import { getGroupSize } from '@/feature/community/groups/selectors';
import { areVoiceMessagesOffered, getUserGroups } from '@/feature/community/groups/settingsSelectors';
import {
  AUTO_POST_TYPES,
  type AutoPostType,
  type GroupAddons,
  type GroupPermission,
  PERMISSION,
} from '@/feature/community/groups/types';
import { LARGE_GROUP_LIMIT } from '@/feature/community/groups/userGroupHelpers';
import { ListSection } from '@/ui/list/ListSection';

const texts = strings.groups;
const { ANYONE, TRAINER } = PERMISSION;
const { ACTIVITY, CARDIO, GOAL, HABIT, NUTRITION, WORKOUT } = AUTO_POST_TYPES;

const posters = [
  { name: texts.anyone, value: ANYONE },
  { name: texts.trainersOnly, value: TRAINER },
];
const autoPosts = [
  { name: texts.autoPostWorkoutText, type: WORKOUT },
  { name: texts.autoPostCardioText, type: CARDIO },
  { name: texts.autoPostNutritionText, type: NUTRITION },
  { name: texts.autoPostGoalText, type: GOAL },
  { name: texts.autoPostHabitText, type: HABIT },
];

type Props = { groupID: number; addons: GroupAddons; permission: GroupPermission };

/** A leader's settings for a group: who can post, and which results are posted automatically. */
export const LeaderSettings = ({ groupID, addons, permission }: Props) => {
  const dispatch = useDispatch();
  const areVoicesOffered = useAppSelector(areVoiceMessagesOffered);
  const { userFetchingInProgress } = useAppSelector(getUserGroups);
  const isLarge = (useAppSelector(getGroupSize(groupID)) ?? 0) > LARGE_GROUP_LIMIT;
  const isIdle = isLarge || userFetchingInProgress;
  const voices = permission.voiceMessagePermissions.clientCanPostVoiceMessage;

  const switchPost = (type: AutoPostType) => {
    const record = { enabled: !addons[type]?.enabled };
    dispatch(setAddons(groupID, { ...addons, [type]: record, ...(type === WORKOUT && { [ACTIVITY]: record }) }));
  };
  return (
    <>
      <ListSection bottomSeparator={false} title={texts.canPost} />
      {posters.map((item) => (
        <GroupSettingItem
          item={item}
          key={item.value}
          onPress={(post) => dispatch(setPermission(groupID, withPost(permission, post)))}
          selected={item.value === permission.post}
        />
      ))}
      {areVoicesOffered && permission.post !== TRAINER && (
        <GroupSettingSwitch
          isIdle={isIdle}
          name={texts.clientsCanPostVoiceMessages}
          onChange={() => dispatch(setPermission(groupID, withVoices(permission, !voices)))}
          value={voices}
        />
      )}
      <ListSection
        bottomSeparator={false}
        footer={isLarge ? texts.largeGroupNote : undefined}
        title={texts.autoPostTitle.toUpperCase()}
      />
      {autoPosts.map(({ name, type }) => (
        <GroupSettingSwitch
          isIdle={isIdle}
          key={type}
          name={name}
          onChange={() => switchPost(type)}
          value={addons[type]?.enabled === true}
        />
      ))}
    </>
  );
};
