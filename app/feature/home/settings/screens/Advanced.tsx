import { useDispatch } from 'react-redux';
import { changeFeatureFlag } from '@/common/user/requests/actions';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { SettingsPage } from '@/feature/home/settings/components/SettingsPage';
import { ListDivider } from '@/ui/list/ListDivider';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { ScrollView } from '@/ui/screen/ScrollView';
import { SettingsItem } from '@/ui/settings/SettingsItem';

/** Experimental features that users can turn on. The list is currently empty. */
const features: { name: string; type: string }[] = [];

export const Advanced = () => {
  const dispatch = useDispatch();
  const chosen = useAppSelector(User.featureSettings);
  const { advanced, noTrials } = strings.moreMenu;
  if (!features.length) {
    return (
      <SettingsPage title={advanced}>
        <NullScreen {...noTrials} type={NullScreen.Type.Data} />
      </SettingsPage>
    );
  }
  return (
    <SettingsPage title={advanced}>
      <ScrollView>
        {features.map(({ name, type }) => (
          <SettingsItem
            key={type}
            onToggleSwitch={(value) => dispatch(changeFeatureFlag(type, value))}
            switchType
            title={name}
            value={chosen[type] === true}
          />
        ))}
        <ListDivider />
      </ScrollView>
    </SettingsPage>
  );
};
