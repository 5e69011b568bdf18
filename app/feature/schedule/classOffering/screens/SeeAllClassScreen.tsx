import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { Status } from '@/core/requests/fetchStatus';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { SeeAllByDay } from '@/feature/schedule/classOffering/components/seeAll/SeeAllByDay';
import { SeeAllDays } from '@/feature/schedule/classOffering/components/seeAll/SeeAllDays';
import { getFetchStatus } from '@/feature/schedule/classOffering/selectors';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';

/** Lists all classes that clients can book with their trainers. */
export const SeeAllClassScreen = () => {
  const { allowTotalRedesign } = useFeatureFlags();
  const place = useAppSelector(User.userLocation)?.name;
  // The redesigned list already has its own title.
  const headerTitle = place ?? (allowTotalRedesign ? '' : strings.classOfferingTexts.classes);
  const isOpening = useAppSelector(getFetchStatus('detailById')) === Status.Refreshing;
  return (
    <View style={[styles.screen, allowTotalRedesign && styles.redesigned]}>
      <Header {...buildHeaderProps({ headerTitle, headerLeft: <BackButton /> })} />
      <View style={styles.content}>
        {allowTotalRedesign ? <SeeAllByDay /> : <SeeAllDays />}
        <FullScreenLoader inProgress={isOpening} />
      </View>
    </View>
  );
};

const { settingsBackgroundReimagine, white } = colorTable.colors;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: white },
  content: { flex: 1 },
  redesigned: { backgroundColor: settingsBackgroundReimagine },
});
