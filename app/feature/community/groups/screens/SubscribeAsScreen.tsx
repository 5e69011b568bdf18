import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import type { ScreenProps } from '@/common/navigation/types';
import type { SubscribeType } from '@/common/programs/types';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { handleSubscribeToProgram } from '@/feature/community/groups/actions';
import { GroupScreen } from '@/feature/community/groups/components/GroupScreen';
import { GroupSettingItem } from '@/feature/community/groups/components/GroupSettingItem';
import { useGroupProgram } from '@/feature/community/groups/components/useGroupProgram';
import { isGroupBusy } from '@/feature/community/groups/selectors';
import { SUBSCRIBE_TYPE } from '@/feature/community/groups/types';
import { useEditor } from '@/ui/form/useEditor';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListSection } from '@/ui/list/ListSection';
import { BackButton } from '@/ui/navbar/BackButton';
import { PrimaryText } from '@/ui/navbar/NavbarText';
import { ScrollView } from '@/ui/screen/ScrollView';

const texts = strings.groups;
const { ADDON, CORE } = SUBSCRIBE_TYPE;
const notes = { [ADDON]: texts.subscribeAsAddonText, [CORE]: texts.subscribeAsCoreText };

/** Selects whether a group's program is its members' core program or an additional one. */
export const SubscribeAsScreen = ({ route }: ScreenProps<'SubscribeAsScreen'>) => {
  const { groupID } = route.params;
  const dispatch = useDispatch();
  const { program, startDate, subscribeType = ADDON } = useGroupProgram(groupID).program;
  const inProgress = useAppSelector(isGroupBusy(groupID));
  const { values, change, save, leave } = useEditor({
    name: 'groupProgramType',
    id: groupID,
    record: { chosen: subscribeType },
    onSave: ({ values: { chosen } }) => {
      if (!program || !startDate || chosen === subscribeType) return dispatch(navigateBack());
      return dispatch(handleSubscribeToProgram(groupID, program.id, startDate, chosen));
    },
  });
  const { chosen } = values;
  const choose = (type: SubscribeType) => change({ chosen: type });
  return (
    <GroupScreen
      inProgress={inProgress}
      left={<BackButton onPress={leave} />}
      right={<PrimaryText disabled={inProgress} onPress={save} text={strings.navbar.save} />}
      title={texts.subscribeAs}
    >
      <ScrollView>
        <ListSection title={program?.name} />
        <GroupSettingItem
          item={{ name: texts.subscribeAsAddon, value: ADDON }}
          onPress={choose}
          selected={chosen === ADDON}
        />
        <ListDivider offset={16} />
        <GroupSettingItem
          item={{ name: texts.subscribeAsCore, value: CORE }}
          onPress={choose}
          selected={chosen === CORE}
        />
        <ListSection bottomSeparator={false} text={notes[chosen]} />
      </ScrollView>
    </GroupScreen>
  );
};
