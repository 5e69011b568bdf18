import type { ScreenProps } from '@/common/navigation/types';
import { strings } from '@/core/strings/strings';
import { askToNotify } from '@/feature/home/settings/askToNotify';
import { Choices } from '@/feature/home/settings/components/Choices';
import { SettingsPage } from '@/feature/home/settings/components/SettingsPage';
import { useSettings } from '@/feature/home/settings/useSettings';
import { Reminder } from '@/feature/schedule/reminders/reminder';
import { ScrollView } from '@/ui/screen/ScrollView';

/** Selects how long before an appointment the phone shows a reminder. */
export const AppointmentReminders = ({ route: { params } }: Pick<ScreenProps<'AppointmentReminders'>, 'route'>) => {
  const { settings, save } = useSettings();
  const choices = Reminder.appointmentRemindersTimeConfig().map(({ name, appointmentReminder }) => ({
    name,
    isChosen: appointmentReminder === (settings.appointmentReminder ?? -1),
    onPress: () => {
      save({ appointmentReminder });
      if (appointmentReminder > 0) askToNotify();
    },
  }));
  return (
    <SettingsPage title={params?.title ?? strings.moreMenu.remindMe}>
      <ScrollView>
        <Choices choices={choices} />
      </ScrollView>
    </SettingsPage>
  );
};
