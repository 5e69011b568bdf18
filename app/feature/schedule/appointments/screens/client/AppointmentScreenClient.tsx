import { StatusBar, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { icons } from '@/common/theme/icons';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { ClassInfoDisplay } from '@/feature/schedule/appointments/components/details/ClassInfoDisplay';
import {
  GradientOverlayButton,
  GradientOverlayCloseButton,
} from '@/feature/schedule/appointments/components/details/GradientOverlayCloseButton';
import {
  GRADIENT_IMAGE_HEIGHT,
  ImageWithGradientOverlay,
} from '@/feature/schedule/appointments/components/details/ImageWithGradientOverlay';
import { getBackdrop } from '@/feature/schedule/appointments/images';
import { getEventCategory } from '@/feature/schedule/appointments/rules';
import { AppointmentScreenClientContent } from '@/feature/schedule/appointments/screens/client/AppointmentScreenClientContent';
import { ClientActionButton } from '@/feature/schedule/appointments/screens/client/ClientActionButton';
import { useClientMenu } from '@/feature/schedule/appointments/screens/client/useClientMenu';
import { getAppointmentReducerLoading } from '@/feature/schedule/appointments/selectors';
import type { Appointment } from '@/feature/schedule/appointments/types';
import { Card } from '@/ui/form/Card';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { CloseButton } from '@/ui/navbar/BackButton';
import { Header } from '@/ui/navbar/Header';
import { MoreButton } from '@/ui/navbar/MoreButton';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';

type Props = { appointment: Appointment };

const Classic = ({ appointment }: Props) => {
  const openMenu = useClientMenu(appointment);
  const inProgress = useAppSelector(getAppointmentReducerLoading);
  return (
    <>
      <Header
        headerLeft={<CloseButton />}
        headerRight={openMenu && <MoreButton disabled={inProgress} onPress={openMenu} />}
        headerTitle={strings.appointmentStrings.editor.title[getEventCategory(appointment)]}
      />
      <Card>
        <ScrollView contentContainerStyle={styles.content}>
          <AppointmentScreenClientContent appointment={appointment} />
        </ScrollView>
        <ClientActionButton appointment={appointment} />
      </Card>
    </>
  );
};

/** The picture stands still while the text moves over it. */
const Redesigned = ({ appointment }: Props) => {
  const openMenu = useClientMenu(appointment);
  const inProgress = useAppSelector(getAppointmentReducerLoading);
  const { top, bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.dark, { paddingBottom: bottom }]}>
      <StatusBar barStyle="light-content" />
      <View style={styles.background}>
        <ImageWithGradientOverlay source={getBackdrop(getEventCategory(appointment))} />
      </View>
      <ScrollView contentContainerStyle={styles.overPicture}>
        <ClassInfoDisplay appointment={appointment} />
      </ScrollView>
      <ClientActionButton appointment={appointment} />
      <View style={[styles.buttons, { top: top + 8 }]}>
        <GradientOverlayCloseButton />
        {openMenu && (
          <GradientOverlayButton
            disabled={inProgress}
            icon={icons.farEllipsisStrokeVertical}
            name={strings.moreMenu.moreOptions}
            onPress={openMenu}
            testID={TEST_ID.NAV_BAR.MORE}
          />
        )}
      </View>
    </View>
  );
};

/** An appointment as clients see it, and a class of the club as everyone does. */
export const AppointmentScreenClient = ({ appointment }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const inProgress = useAppSelector(getAppointmentReducerLoading);
  const Look = allowTotalRedesign ? Redesigned : Classic;
  return (
    <View style={styles.screen}>
      <Look appointment={appointment} />
      <FullScreenLoader inProgress={inProgress} />
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  content: { ...column, paddingBottom: 24 },
  dark: { flex: 1, backgroundColor: colors.neutral[500] },
  background: { position: 'absolute', top: 0, left: 0, right: 0 },
  overPicture: { ...column, paddingTop: GRADIENT_IMAGE_HEIGHT - 72, paddingHorizontal: 16, paddingBottom: 24 },
  buttons: { position: 'absolute', left: 16, right: 16, flexDirection: 'row', justifyContent: 'space-between' },
});
