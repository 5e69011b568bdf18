import { strings } from '@/core/strings/strings';
import { MoreLinksReimagine } from '@/feature/home/customLinks/components/MoreLinksReimagine';
import type { CustomLink } from '@/feature/home/customLinks/types';
import { capitalizeFirstLetterOfString } from '@/ui/list/capitalizeFirstLetterOfString';
import type { SettingsSection } from '@/ui/settings/types';

type Links = { customLinks?: CustomLink[]; customLinksTitle?: string; showShortCutsAndCustomLinks: boolean };

/** The section with the business's links on the redesigned More screen. */
export const useCustomLinkSection = ({
  customLinks = [],
  customLinksTitle = '',
  showShortCutsAndCustomLinks,
}: Links): SettingsSection => ({
  hide: !customLinks.length || !showShortCutsAndCustomLinks,
  title: capitalizeFirstLetterOfString(customLinksTitle),
  data: [{ id: customLinksTitle || strings.moreMenu.title.myAccount }],
  renderItem: () => <MoreLinksReimagine customLinks={customLinks} />,
});
