import type { ScreenProps } from '@/common/navigation/types';
import { strings } from '@/core/strings/strings';
import { Choices } from '@/feature/home/settings/components/Choices';
import { SettingsPage } from '@/feature/home/settings/components/SettingsPage';
import { useSettings } from '@/feature/home/settings/useSettings';
import { ACTIVITIES } from '@/feature/home/settings/values';
import { ScrollView } from '@/ui/screen/ScrollView';

/** Selects the client activities that the trainer is notified about. */
export const ActivitiesCompleted = ({ route: { params } }: ScreenProps<'ActivitiesCompleted'>) => {
  const { settings, save } = useSettings();
  const choices = ACTIVITIES.map((kind) => {
    const isChosen = settings.notification?.[kind] === true;
    return {
      name: strings.notificationSettings.kinds[kind],
      isChosen,
      onPress: () => save({ notification: { [kind]: !isChosen } }),
    };
  });
  return (
    <SettingsPage title={params?.title ?? strings.moreMenu.notifications}>
      <ScrollView>
        <Choices choices={choices} isMultiple />
      </ScrollView>
    </SettingsPage>
  );
};
