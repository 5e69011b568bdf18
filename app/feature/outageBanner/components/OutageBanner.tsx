import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { fetchRemoteConfig } from '@/feature/outageBanner/actions';
import { appState } from '@/platform/appState/appState';
import { Banner } from '@/ui/banner/Banner';
import { bannerImages } from '@/ui/banner/images';

/** Says what doesn't work at present, and whatever else the app's makers have to tell everyone. */
export const OutageBanner = () => {
  const dispatch = useDispatch();
  const { outageBanner, banners } = useAppSelector(({ remoteConfig }) => remoteConfig);
  useEffect(() => {
    dispatch(fetchRemoteConfig());
    return appState.listen((state) => {
      if (state === 'active') dispatch(fetchRemoteConfig());
    });
  }, [dispatch]);

  const shown = Object.entries({ '': outageBanner, ...banners }).filter(
    ([, { enabled, contents }]) => enabled && contents,
  );
  if (!shown.length) return null;
  return (
    <View style={styles.banners}>
      {shown.map(([name, { contents }]) => (
        <Banner key={name} color={colorTable.colors.orange3} leftIcon={bannerImages.warning} text={contents} />
      ))}
    </View>
  );
};

const styles = StyleSheet.create({ banners: { gap: 8, marginHorizontal: 16, marginVertical: 8 } });
