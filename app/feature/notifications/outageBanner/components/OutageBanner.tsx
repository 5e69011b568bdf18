import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { fetchRemoteConfig } from '@/feature/notifications/outageBanner/actions';
import { appState } from '@/platform/appState/appState';
import { Banner } from '@/ui/banners/Banner';
import { bannerImages } from '@/ui/banners/images';

/** Shows current outages and other messages from the app's developers to all users. */
export const OutageBanner = () => {
  const dispatch = useDispatch();
  const { outageBanner, banners } = useAppSelector(({ remoteConfig }) => remoteConfig);
  useEffect(() => {
    dispatch(fetchRemoteConfig());
    return appState.listen((state) => {
      if (state === 'active') dispatch(fetchRemoteConfig());
    });
  }, [dispatch]);

  const on = [outageBanner, ...Object.values(banners)].filter(({ enabled, contents }) => enabled && contents);
  if (!on.length) return null;
  return (
    <View style={styles.banners}>
      {[...new Set(on.map(({ contents }) => contents))].map((contents) => (
        <Banner key={contents} color={colorTable.colors.orange3} leftIcon={bannerImages.warning} text={contents} />
      ))}
    </View>
  );
};

const styles = StyleSheet.create({ banners: { gap: 8, marginHorizontal: 16, marginVertical: 8 } });
