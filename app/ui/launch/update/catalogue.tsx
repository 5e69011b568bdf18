import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { loadingGroupSettings, updateGroupSettings } from '@/common/group/actions';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import { UpdateDialog } from '@/ui/launch/update/UpdateDialog';
import { Upgrading } from '@/ui/launch/update/Upgrading';

const stores = {
  latestIOSVersion: '99',
  latestAndroidVersion: '99',
  iosLink: 'itms-apps://',
  androidLink: 'market://',
};

const Prompt = () => {
  const dispatch = useDispatch();
  const userID = useAppSelector((state) => User.id(state, true));
  const [offers, setOffers] = useState(0);
  const offer = (updateAction: 'versionUpdateNotify' | 'forceUpdate') => () => {
    dispatch(updateGroupSettings(userID, { appVersion: { ...stores, updateAction } }));
    dispatch(loadingGroupSettings(true));
    setOffers(offers + 1);
  };
  return (
    <View style={styles.row}>
      <PrimaryButton onPress={offer('versionUpdateNotify')} text="Offer an update" />
      <PrimaryButton onPress={offer('forceUpdate')} text="Force an update" />
      {offers > 0 && <UpdateDialog key={offers} />}
    </View>
  );
};

const Page = () => (
  <View style={styles.page}>
    <Upgrading />
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 16, paddingHorizontal: 16 },
  page: { height: 640 },
});

export const entries: CatalogueEntry[] = [
  { title: 'A newer version is in the stores', Component: Prompt },
  { title: 'The app upgrades', Component: Page },
];
