import type { ScreenProps } from '@/common/navigation/types';
import { strings } from '@/core/strings/strings';
import { askToNotify } from '@/feature/home/settings/askToNotify';
import { Choices } from '@/feature/home/settings/components/Choices';
import { SettingsPage } from '@/feature/home/settings/components/SettingsPage';
import { useSettings } from '@/feature/home/settings/useSettings';
import { Reminder } from '@/feature/schedule/reminders/reminder';
import { ScrollView } from '@/ui/screen/ScrollView';

/** Selects the time at which the phone reminds the user of the day's plan. */
export const RemindMeAt = ({ route: { params } }: Pick<ScreenProps<'RemindMeAt'>, 'route'>) => {
  const { settings, save } = useSettings();
  const choices = Reminder.remindersTimeConfig().map(({ name, reminderTime }) => ({
    name,
    isChosen: reminderTime === (settings.reminderTime ?? 0),
    onPress: () => {
      save({ reminderTime, notification: { reminders: reminderTime > 0 } });
      if (reminderTime) askToNotify();
    },
  }));
  return (
    <SettingsPage title={params?.title ?? strings.moreMenu.remindMeAt}>
      <ScrollView showsVerticalScrollIndicator={false}>
        <Choices choices={choices} />
      </ScrollView>
    </SettingsPage>
  );
};
