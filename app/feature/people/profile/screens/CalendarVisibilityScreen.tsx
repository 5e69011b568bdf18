import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import { saveUserProfile } from '@/common/user/requests/actions';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { SaveHeader } from '@/feature/people/memberRole/components/SaveHeader';
import { CalendarVisibilityList } from '@/feature/people/profile/components/CalendarVisibilityList';
import { Card } from '@/ui/form/Card';
import { useEditor } from '@/ui/form/useEditor';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListItemHint } from '@/ui/list/ListItemHint';
import { ListSection } from '@/ui/list/ListSection';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { column } from '@/ui/screen/screenSize';

const { title, limitTitle, description } = strings.profile.changeCalendarVisibility;

/** Sets how many days of their training plan a client can see in advance. */
export function CalendarVisibilityScreen({ route: { params } }: ScreenProps<'ChangeCalendarVisibility'>) {
  const { clientId: id } = params;
  const dispatch = useDispatch();
  const stored = useAppSelector((state) => id && User.profileById(state, id)?.settings?.trainingPlanVisibleDay);
  const { values, change, isChanged, isSaving, save, leave } = useEditor({
    name: 'calendarVisibility',
    id,
    record: { days: stored },
    onSave: ({ values: { days } }) =>
      id && dispatch(saveUserProfile(id, { id, settings: { trainingPlanVisibleDay: days } })),
  });
  return (
    <View style={styles.screen}>
      <SaveHeader disabled={isSaving || !isChanged} onBack={leave} onSave={save} title={title} />
      <Card>
        <View style={column}>
          <ListSection bottomSeparator={false} title={limitTitle} topSeparator={false} />
          <ListDivider />
          <ListItemHint text={description} />
          <ListDivider />
        </View>
        <CalendarVisibilityList onSelect={(days) => change({ days })} selectedValue={values.days} />
        <FullScreenLoader inProgress={isSaving} />
      </Card>
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
