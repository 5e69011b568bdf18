import { RouteNames } from '@/common/navigation/routeNames';
import { strings } from '@/core/strings/strings';
import { moreScreenImages } from '@/feature/home/more/images';
import { useLink } from '@/feature/home/more/sections/useSettingRows';
import { build } from '@/platform/build/build';
import type { SettingsSection } from '@/ui/settings/types';

const { developerTools } = strings.moreMenu;

/** For whoever works on the app. No business's build has it. */
export const useDeveloperSection = (): SettingsSection => {
  const link = useLink();
  return {
    title: developerTools,
    hide: build.deployType !== 'DEV',
    data: [link(developerTools, undefined, RouteNames.DeveloperTools, { imageIcon: moreScreenImages.developerTools })],
  };
};
