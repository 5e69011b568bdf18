import { strings } from '@/core/strings/strings';
import { alert } from '@/platform/alert/alert';

const { save, subtitle, title } = strings.waterTrackerStrings.unsavedChanges;

export const showUnsavedChangesAlert = ({ onSave, onCancel }: { onSave: () => void; onCancel: () => void }) =>
  alert.show({
    title,
    message: subtitle,
    buttons: [
      { text: save, onPress: onSave },
      { text: strings.dialogs.close, style: 'cancel', onPress: onCancel },
    ],
  });
