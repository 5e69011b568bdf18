import { useState } from 'react';
import { Dimensions } from 'react-native';
import { RouteNames } from '@/common/navigation/routeNames';
import { icons } from '@/common/theme/icons';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { useLink } from '@/feature/home/more/sections/useSettingRows';
import { connectImages } from '@/feature/progress/healthSync/images';
import { healthConnect } from '@/platform/health/healthConnect';
import { hasHealthKit } from '@/platform/health/healthKit';
import { system } from '@/platform/system/system';
import { hasWatchBridge } from '@/platform/watch/watch';
import { capitalizeFirstLetterOfString } from '@/ui/list/capitalizeFirstLetterOfString';
import type { SettingsSection } from '@/ui/settings/types';

const texts = strings.moreMenu;

/** True on tablets, which have neither a watch nor a health store. */
const isTablet = () => {
  const { height, width } = Dimensions.get('window');
  return system.isTablet || height / width <= 1.33;
};

/** The apps and devices that a client can connect as data sources. */
export const useConnectSection = (): SettingsSection => {
  const link = useLink();
  const isBasicMember = useAppSelector(User.isBasicMember);
  // The device never changes, so check it only once.
  const [isIPhone] = useState(() => system.isIOS && !isTablet());
  const { fitbit, garmin, mfp, withings } = connectImages;
  const partner = { withoutTintColor: true };
  return {
    title: capitalizeFirstLetterOfString(texts.title.connect),
    hide: isBasicMember,
    data: [
      link(texts.appleWatch, icons.farWatchApple, RouteNames.AppleWatch, { hide: !isIPhone || !hasWatchBridge }),
      link(texts.appleHealth, icons.farWatchFitness, RouteNames.HealthKit, { hide: !isIPhone || !hasHealthKit }),
      link(texts.fitbit, undefined, RouteNames.FitbitApp, { ...partner, imageIcon: fitbit }),
      link(texts.myFitnessPal, undefined, RouteNames.MfpApp, { ...partner, imageIcon: mfp }),
      link(texts.withings, undefined, RouteNames.NokiaHealthMate, { ...partner, imageIcon: withings }),
      link(texts.garmin, undefined, RouteNames.Garmin, {
        ...partner,
        imageIcon: garmin,
        paddingBottom: !healthConnect.isSupported,
      }),
      link(texts.healthConnect, undefined, RouteNames.HealthConnect, {
        ...partner,
        imageIcon: connectImages.healthConnect,
        betaFeature: true,
        hide: !healthConnect.isSupported,
        paddingBottom: true,
      }),
    ],
  };
};
