import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { lazyOrnament } from '@/common/navigation/lazyScreen';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { openDigitalPasses } from '@/feature/purchases/digitalPasses/actions';
import { ButtonWithMenu } from '@/feature/schedule/addMenu/components/ButtonWithMenu';
import { FloatingButton } from '@/feature/schedule/addMenu/components/FloatingButton';
import { TabBarSpace } from '@/feature/schedule/addMenu/components/TabBarSpace';
import { addMenuImages } from '@/feature/schedule/addMenu/images';
import { system } from '@/platform/system/system';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { ProgressLayoutOverlay } from '@/ui/loading/ProgressLayoutOverlay';

type Props = { addButtonVisible: boolean; isQrCodeVisible: boolean; talkingHeadVisible: boolean };

const TalkingHead = lazyOrnament(() => import('@/feature/community/chatHead/components/TalkingHead'), 'TalkingHead');

/**
 * The buttons that float over the screens: the add button with its menu, the chat head (the clients' round chat button), and
 * the button of the membership pass for club members. Also shows that a challenge is loading, because a notification can open
 * one from every screen.
 */
export const ShortcutMenu = ({ addButtonVisible, isQrCodeVisible, talkingHeadVisible }: Props) => {
  const dispatch = useDispatch();
  // The chat head is loaded after the first screen is shown, to keep the start fast.
  const hasTalkingHead = useAppSelector((state) => state.readiness.started && User.isClient(state));
  const isOpeningChallenge = useAppSelector(({ groupChallenges }) => groupChallenges.openingID !== undefined);
  return (
    <>
      {isQrCodeVisible && (
        <View pointerEvents="box-none" style={styles.layer}>
          <FloatingButton
            icon={addMenuImages.qrCode}
            label={strings.addMenu.digitalPass}
            onPress={() => dispatch(openDigitalPasses())}
            size={48}
            style={styles.qrCode}
            testID={TEST_ID.DASHBOARD.MEMBERSHIP_BARCODE}
          />
          <TabBarSpace />
        </View>
      )}
      <ButtonWithMenu
        isQrCodeVisible={isQrCodeVisible}
        offsetButtonWithMenu={talkingHeadVisible}
        visible={addButtonVisible}
      />
      {hasTalkingHead && <TalkingHead hide={!talkingHeadVisible} offsetQrCode={isQrCodeVisible} />}
      {isOpeningChallenge && <ProgressLayoutOverlay refreshing />}
    </>
  );
};

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, alignItems: 'flex-end', justifyContent: 'flex-end' },
  qrCode: { marginBottom: system.isIOS ? 16 : 24, borderRadius: 25 },
});
