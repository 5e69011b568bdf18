import { RouteNames } from '@/common/navigation/routeNames';
import { strings } from '@/core/strings/strings';
import { moreScreenImages } from '@/feature/home/more/images';
import { useLink } from '@/feature/home/more/sections/useSettingRows';
import { build } from '@/platform/build/build';
import type { SettingsSection } from '@/ui/settings/types';

const { developerTools } = strings.moreMenu;

/** A section for the app's developers. Only development builds show it. */
export const useDeveloperSection = (): SettingsSection => {
  const link = useLink();
  return {
    title: developerTools,
    hide: build.deployType !== 'DEV',
    data: [link(developerTools, undefined, RouteNames.DeveloperTools, { imageIcon: moreScreenImages.developerTools })],
  };
};
