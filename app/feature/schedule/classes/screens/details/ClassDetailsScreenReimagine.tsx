import { StatusBar, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import { colors } from '@/common/theme/colors';
import { DARK_OVERLAY } from '@/feature/schedule/appointments/components/details/DarkAppointment';
import { GradientOverlayCloseButton } from '@/feature/schedule/appointments/components/details/GradientOverlayCloseButton';
import {
  ImageWithGradientOverlay,
  useGradientImageHeight,
} from '@/feature/schedule/appointments/components/details/ImageWithGradientOverlay';
import { getBackdrop } from '@/feature/schedule/appointments/images';
import { EVENT_CATEGORY } from '@/feature/schedule/appointments/types';
import { ClasDetailsOnWaitlist } from '@/feature/schedule/classes/components/details/ClasDetailsOnWaitlist';
import { ClassDetailsButton } from '@/feature/schedule/classes/components/details/ClassDetailsButton';
import { ClassFacts } from '@/feature/schedule/classes/components/details/ClassFacts';
import { ClassNonMemberBanner } from '@/feature/schedule/classes/components/details/ClassNonMemberBanner';
import { useOpenedClass } from '@/feature/schedule/classes/components/details/useOpenedClass';
import { redesigned } from '@/feature/schedule/classes/generations';
import { isFull } from '@/feature/schedule/classes/rules';
import { useCachedImage } from '@/ui/images/useCachedImage';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { Loadable } from '@/ui/loading/Loadable';
import { Foot } from '@/ui/screen/Foot';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';
import { DarkGround } from '@/ui/text/DarkGround';

/** The details of a class in the redesigned look. The picture doesn't scroll with the text. */
export const ClassDetailsScreenReimagine = ({ route: { params } }: ScreenProps<'AvailableClassDetailsReimagine'>) => {
  const dispatch = useDispatch();
  const { top } = useSafeAreaInsets();
  const paddingTop = useGradientImageHeight() - 72;
  const { item, image, inProgress, outcome, isForMembers } = useOpenedClass(redesigned, params);
  const { uri } = useCachedImage(image ? { uri: image } : undefined);
  const leave = (waitlistID = '') => dispatch(redesigned.actions.leaveWaitlist(waitlistID));
  return (
    <View style={styles.screen}>
      <StatusBar barStyle="light-content" />
      <View style={styles.picture}>
        <ImageWithGradientOverlay source={uri ? { uri } : getBackdrop(EVENT_CATEGORY.CLASS)} />
      </View>
      <DarkGround value>
        <Loadable data={item} {...outcome} loader={null} useDarkMode>
          {(opened) => (
            <>
              <ScrollView contentContainerStyle={[styles.content, { paddingTop }]}>
                <ClassFacts isDark item={opened} />
                <ClasDetailsOnWaitlist
                  isDark
                  isFull={isFull(opened)}
                  notificationType={params.notificationType}
                  onPress={() => leave(opened.waitlistID)}
                  visible={Boolean(opened.waitlistID)}
                />
              </ScrollView>
              <Foot style={styles.bottom}>
                {isForMembers ? <ClassNonMemberBanner /> : <ClassDetailsButton generation={redesigned} item={opened} />}
              </Foot>
            </>
          )}
        </Loadable>
      </DarkGround>
      <FullScreenLoader
        inProgress={inProgress || (!item && outcome.status.status === 'loading')}
        overlayColor={DARK_OVERLAY}
      />
      <View style={[styles.close, { top: top + 8 }]}>
        <GradientOverlayCloseButton />
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.neutral[500] },
  picture: { position: 'absolute', top: 0, left: 0, right: 0 },
  content: { ...column, gap: 32, paddingHorizontal: 16, paddingBottom: 24 },
  bottom: { ...column, padding: 16 },
  close: { position: 'absolute', right: 16 },
});
