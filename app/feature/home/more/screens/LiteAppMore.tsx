/*
 * Builds a short settings list: the profile head, the account rows and signing out. The account
 * rows come from a shared hook, and a row for deleting the account is added after them.
 */
import { StyleSheet, View } from 'react-native';
import { icons } from '@/common/theme/icons';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { ProfileHead } from '@/feature/home/more/components/ProfileHead';
import { useSignOutSection } from '@/feature/home/more/sections/useSignOutSection';
import { useAccountEntries } from '@/feature/home/more/useAccountEntries';
import { useDeleteAccount } from '@/feature/home/more/useDeleteAccount';
import { useLoadMore } from '@/feature/home/more/useLoadMore';
import { SettingsFooter } from '@/ui/settings/SettingsFooter';
import { SettingsListWithHooks } from '@/ui/settings/SettingsListWithHooks';
import type { SettingsSection } from '@/ui/settings/types';

const { deleteAccount, title } = strings.moreMenu;

/** The More screen for members with the light version of the app. */
export const LiteAppMore = () => {
  // Called here and not in MoreScreen, because each layout starts its own loading.
  useLoadMore();
  const isProspect = useAppSelector(User.isProspectUser);
  const onDelete = useDeleteAccount();
  // Two hooks are called inside this array, so it must be built on every render and in the same
  // order. The delete row stays in the data for everyone, with hide set for users who are not
  // prospects.
  const sections: SettingsSection[] = [
    { hideHeaderSection: true, data: [{ id: 'profile' }], renderItem: () => <ProfileHead /> },
    {
      title: title.myAccount,
      data: [
        ...useAccountEntries(),
        { id: deleteAccount, name: deleteAccount, icon: icons.farTrashCan, hide: !isProspect, onPress: onDelete },
      ],
    },
    useSignOutSection(),
  ];
  return (
    <View style={styles.screen}>
      <SettingsListWithHooks data={sections} ListFooterComponent={<SettingsFooter />} />
    </View>
  );
};

const styles = StyleSheet.create({ screen: { flex: 1 } });
