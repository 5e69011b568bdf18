/*
 * Combines the membership banners, a wallet link and the pass into one section, and keeps the
 * membership behind them fresh. `useCurrentMembership` dispatches the load, and the banners and
 * the card read the result from the store on their own, so it isn't passed down to them. The
 * wallet link dispatches `digitalPassWallet` and is disabled while the loading flag of the passes
 * is set, which blocks a second tap.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { inPlace } from '@/core/requests/inPlace';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { EVENT_ACTION } from '@/core/usage/types';
import { digitalPassWallet } from '@/feature/purchases/digitalPasses/actions';
import { DigitalPassesCard } from '@/feature/purchases/digitalPasses/components/DigitalPassesCard';
import { MembershipBanners } from '@/feature/purchases/digitalPasses/components/MembershipBanners';
import { useCanAddPasses } from '@/feature/purchases/digitalPasses/components/useCanAddPasses';
import { isLoading } from '@/feature/purchases/digitalPasses/selectors';
import { getMembership } from '@/feature/purchases/membership/actions';
import { appState } from '@/platform/appState/appState';
import { system } from '@/platform/system/system';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { SectionTitle } from '@/ui/text/SectionTitle';

const texts = strings.digitalPasses;

/** Reloads the membership on mount and each time the app returns to the foreground. */
const useCurrentMembership = () => {
  const dispatch = useDispatch();
  useEffect(() => {
    const load = () => dispatch(inPlace(getMembership({ throwEvent: EVENT_ACTION.BARCODE_OPENED })));
    load();
    // The result of `listen` becomes the effect's cleanup, so it must be the function that ends
    // the subscription. Otherwise each mount would leave a listener behind.
    return appState.listen((state) => state === 'active' && load());
  }, [dispatch]);
};

/** The access card on the home screen of clubs that use few of the app's features. */
export const AccessCard = () => {
  const dispatch = useDispatch();
  useCurrentMembership();
  // The hook stands first because hooks must run on every render; after the `&&` it would be
  // skipped on other platforms.
  const canAddPass = useCanAddPasses() && system.isIOS;
  const isAdding = useAppSelector(isLoading);
  return (
    <View style={styles.section}>
      <MembershipBanners payText={texts.pay} testID={TEST_ID.LITE_APP_DASHBOARD.PAY} />
      <View style={styles.head}>
        <SectionTitle>{texts.accessCard}</SectionTitle>
        {canAddPass && (
          <LinkButton
            disabled={isAdding}
            onPress={() => dispatch(digitalPassWallet())}
            testID={TEST_ID.LITE_APP_DASHBOARD.ADD_WALLET}
            text={texts.addToAppleWallet}
          />
        )}
      </View>
      <DigitalPassesCard isConvertDisplay={false} />
    </View>
  );
};

/**
 * At the full 424 the padding of 16 on both sides leaves 392, the maximum width of the card and
 * the banners.
 */
const styles = StyleSheet.create({
  section: { width: '100%', maxWidth: 424, alignSelf: 'center', paddingTop: 8, paddingHorizontal: 16 },
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between' },
});
