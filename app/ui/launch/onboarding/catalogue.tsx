/*
 * Puts the onboarding parts together as sample pages for the catalogue, one with a title and one
 * without. Both entries go through `Page`, where an empty title leaves out the heading and also
 * selects the lower footer.
 */
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { buttonIcons } from '@/ui/buttons/images';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import { OnBoardingContent } from '@/ui/launch/onboarding/OnBoardingContent';
import { OnBoardingDescription } from '@/ui/launch/onboarding/OnBoardingDescription';
import { OnBoardingExtraButton } from '@/ui/launch/onboarding/OnBoardingExtraButton';
import { OnBoardingFooter } from '@/ui/launch/onboarding/OnBoardingFooter';
import { OnBoardingImage } from '@/ui/launch/onboarding/OnBoardingImage';
import { OnBoardingTitle } from '@/ui/launch/onboarding/OnBoardingTitle';
import { images } from '@/ui/launch/update/images';

const Page = ({ title, calendar }: { title: string; calendar: string }) => (
  <View style={styles.page}>
    <OnBoardingContent>
      <OnBoardingImage source={images.upgrading} />
    </OnBoardingContent>
    <OnBoardingFooter hasTitle={title !== ''}>
      {title !== '' && <OnBoardingTitle text={title} />}
      <OnBoardingExtraButton icon={buttonIcons.calendar} onPress={() => undefined} text={calendar} />
      <OnBoardingDescription text="This app is able to write your appointments to your phone." />
    </OnBoardingFooter>
  </View>
);

export const entries: CatalogueEntry[] = [
  { title: 'Page', Component: () => <Page calendar="Home" title="Sync appointments to your calendar" /> },
  {
    title: 'Page without a title',
    // The long name tries out the button's limit of one line in its box of fixed width.
    Component: () => <Page calendar="A calendar with a name that is far too long" title="" />,
  },
];

/**
 * The content has `flex: 1`, so it needs a page of definite height to share out. Of the 560, the
 * footer takes at least 262 with a title and 189 without, which leaves the content at most 298 or
 * 371.
 */
const styles = StyleSheet.create({ page: { height: 560, backgroundColor: colorTable.colors.white } });
