import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppSelector } from '@/core/store/select';
import { customLinkImages } from '@/feature/home/customLinks/images';
import { getIsDownloading } from '@/feature/home/customLinks/selectors';
import type { CustomLink } from '@/feature/home/customLinks/types';
import { getLinkTitle, useOpenCustomLink } from '@/feature/home/customLinks/useOpenCustomLink';
import { ListDivider } from '@/ui/list/ListDivider';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { SettingsItem } from '@/ui/settings/SettingsItem';

const MoreLinksItem = ({ customLink }: { customLink: CustomLink }) => (
  <SettingsItem
    icon={customLinkImages[customLink.icon ?? '']}
    onPress={useOpenCustomLink(customLink)}
    title={getLinkTitle(customLink)}
  />
);

/** The business's links on the classic More screen. */
export const MoreLinks = ({ customLinks }: { customLinks: CustomLink[] }) => (
  <View style={styles.links}>
    {customLinks.map((customLink, index) => (
      <Fragment key={customLink.customLinkID ?? index}>
        {index > 0 && <ListDivider />}
        <MoreLinksItem customLink={customLink} />
      </Fragment>
    ))}
    <FullScreenLoader indicatorSize="small" inProgress={useAppSelector(getIsDownloading)} />
  </View>
);

const styles = StyleSheet.create({ links: { marginBottom: 24 } });
