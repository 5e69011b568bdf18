import { useEffect, useState } from 'react';
import * as User from '@/common/user/selectors';
import * as WhiteLabel from '@/common/whiteLabel/selectors';
import { crashLogger } from '@/core/errors/crashLogger';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { Choices } from '@/feature/home/settings/components/Choices';
import { SettingsPage } from '@/feature/home/settings/components/SettingsPage';
import { appIcon } from '@/platform/appIcon/appIcon';
import { changeAppIcon } from '@/platform/appIcon/changeAppIcon';
import { ScrollView } from '@/ui/screen/ScrollView';

/** Selects the app's icon on the phone: the default one, or the icon of the business's own app. */
export const CustomIcon = () => {
  const business = String(useAppSelector(User.groupID));
  const businessName = useAppSelector(WhiteLabel.getGroupName);
  const [selected, setSelected] = useState<string | null>(null);
  useEffect(() => {
    appIcon.get().then(setSelected, crashLogger.recordError);
  }, []);

  const choice = (name: string, id: string | null) => ({
    name,
    icon: appIcon.pictureOf(id),
    isChosen: selected === id,
    onPress: () => void changeAppIcon(id, (hasChanged) => hasChanged && setSelected(id)),
  });
  return (
    <SettingsPage title={strings.moreMenu.customIcon}>
      <ScrollView>
        <Choices choices={[choice(businessName, business), choice('Quillmoor', null)]} />
      </ScrollView>
    </SettingsPage>
  );
};
