import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import { colors } from '@/common/theme/colors';
import { inPlace } from '@/core/requests/inPlace';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { EVENT_ACTION } from '@/core/usage/types';
import { HideTalkingHead } from '@/feature/community/chatHead/components/HideTalkingHead';
import { AddToWalletButton } from '@/feature/purchases/digitalPasses/components/AddToWalletButton';
import { DigitalPassesCard } from '@/feature/purchases/digitalPasses/components/DigitalPassesCard';
import { MembershipBanners } from '@/feature/purchases/digitalPasses/components/MembershipBanners';
import { useCanAddPasses } from '@/feature/purchases/digitalPasses/components/useCanAddPasses';
import { isLoading } from '@/feature/purchases/digitalPasses/selectors';
import { getMembership } from '@/feature/purchases/membership/actions';
import { orientation } from '@/platform/orientation/orientation';
import { ImageButton } from '@/ui/buttons/ImageButton';
import { buttonIcons } from '@/ui/buttons/images';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { setToDefaultOrientation } from '@/ui/screen/orientation';
import { ScrollView } from '@/ui/screen/ScrollView';

/**
 * The screen with the member's access card. Stays in portrait mode. Don't show another code here, because the club's scanner
 * could read that one instead.
 */
export const DigitalPasses = () => {
  const dispatch = useDispatch();
  const canAddPass = useCanAddPasses();
  const isAdding = useAppSelector(isLoading);
  useEffect(() => {
    // Loads silently, because the pass can be shown without the membership and without a connection.
    dispatch(inPlace(getMembership()));
  }, [dispatch]);
  useEffect(() => {
    orientation.lockToPortrait();
    return setToDefaultOrientation;
  }, []);
  return (
    <SafeAreaView edges={['top']} style={styles.screen}>
      <HideTalkingHead />
      <View style={styles.head}>
        <ImageButton
          accessibilityLabel={strings.dialogs.close}
          hitSlop={16}
          icon={buttonIcons.closeWithoutCircle}
          onPress={() => dispatch(navigateBack())}
          style={styles.close}
        />
      </View>
      <View style={styles.body}>
        <ScrollView contentContainerStyle={styles.content}>
          <MembershipBanners
            event={EVENT_ACTION.XOL_VIEW_MAKE_PAYMENT_DIGITAL_PASSES}
            payText={strings.digitalPasses.payNow}
          />
          <DigitalPassesCard />
          {canAddPass && <AddToWalletButton buttonStyle={styles.wallet} />}
        </ScrollView>
        <FullScreenLoader inProgress={isAdding} />
      </View>
    </SafeAreaView>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.neutral[500] },
  body: { flex: 1 },
  head: { alignItems: 'flex-end', paddingVertical: 12, paddingHorizontal: 16 },
  close: { width: 24, height: 24, tintColor: colors.white },
  content: { flexGrow: 1, justifyContent: 'center', gap: 16, paddingBottom: 16, paddingHorizontal: 16 },
  wallet: { width: '100%', maxWidth: 392, alignSelf: 'center' },
});
