import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { images } from '@/ui/appUpdate/images';
import { buttonIcons } from '@/ui/buttons/images';
import type { CatalogueEntry } from '@/ui/catalogue/types';
import { OnBoardingContent } from '@/ui/onboarding/OnBoardingContent';
import { OnBoardingDescription } from '@/ui/onboarding/OnBoardingDescription';
import { OnBoardingExtraButton } from '@/ui/onboarding/OnBoardingExtraButton';
import { OnBoardingFooter } from '@/ui/onboarding/OnBoardingFooter';
import { OnBoardingImage } from '@/ui/onboarding/OnBoardingImage';
import { OnBoardingTitle } from '@/ui/onboarding/OnBoardingTitle';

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
    Component: () => <Page calendar="A calendar with a name that is far too long" title="" />,
  },
];

const styles = StyleSheet.create({ page: { height: 560, backgroundColor: colorTable.colors.white } });
