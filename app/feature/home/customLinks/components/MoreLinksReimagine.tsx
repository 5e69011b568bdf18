import { StyleSheet, View } from 'react-native';
import { useAppSelector } from '@/core/store/select';
import { customLinkImages, NewCustomLinksIconsMapping } from '@/feature/home/customLinks/images';
import { getIsDownloading } from '@/feature/home/customLinks/selectors';
import type { CustomLink } from '@/feature/home/customLinks/types';
import { getLinkTitle, useOpenCustomLink } from '@/feature/home/customLinks/useOpenCustomLink';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { SettingsItem } from '@/ui/settings/reimagine/SettingsItem';

const MoreLinksItem = ({ customLink }: { customLink: CustomLink }) => {
  const { icon = '' } = customLink;
  const glyph = NewCustomLinksIconsMapping[icon];
  return (
    <SettingsItem
      icon={glyph}
      imageIcon={glyph ? undefined : customLinkImages[icon]}
      onPress={useOpenCustomLink(customLink)}
      title={getLinkTitle(customLink)}
    />
  );
};

/** The business's links on the redesigned More screen. Each row draws its own divider. */
export const MoreLinksReimagine = ({ customLinks }: { customLinks: CustomLink[] }) => (
  <View style={styles.links}>
    {customLinks.map((customLink, index) => (
      <MoreLinksItem customLink={customLink} key={customLink.customLinkID ?? index} />
    ))}
    <FullScreenLoader indicatorSize="small" inProgress={useAppSelector(getIsDownloading)} />
  </View>
);

const styles = StyleSheet.create({ links: { marginBottom: 24 } });
