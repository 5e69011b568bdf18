import { useCallback, useEffect, useRef, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { Status } from '@/core/requests/fetchStatus';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { HideTalkingHead } from '@/feature/community/chatHead/components/HideTalkingHead';
import { shareMessengerProduct } from '@/feature/community/messenger/actions/sending';
import { TextWithMention } from '@/feature/community/messenger/components/text/TextWithMention';
import { overrideBackspaceBehaviour } from '@/feature/community/messenger/messengerHelpers';
import { isGroupAdminByThreadId } from '@/feature/community/messenger/selectors/threads';
import { currencies } from '@/feature/purchases/paymentInfo/selectors';
import {
  sendMessageFromShareProduct,
  storeGetCouponList,
  storeGetPlanList,
} from '@/feature/purchases/storeProducts/actions';
import { OfferPicker } from '@/feature/purchases/storeProducts/components/OfferPicker';
import {
  chooseProduct,
  constructCouponText,
  constructProductPriceText,
  filterCoupons,
  filterOutNewClientsOnlyProducts,
  findSessionPackFromPlan,
  getProductInfo,
  isFreeProduct,
} from '@/feature/purchases/storeProducts/offers';
import { EventFromType } from '@/feature/purchases/storeProducts/types';
import { alert } from '@/platform/alert/alert';
import { Card } from '@/ui/form/Card';
import { useEditor } from '@/ui/form/useEditor';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListItemLink } from '@/ui/list/ListItemLink';
import { ListSection } from '@/ui/list/ListSection';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { Loadable } from '@/ui/loading/Loadable';
import { CloseButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { PrimaryText } from '@/ui/navbar/NavbarText';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';
import { FeatureFlagAccessibility } from '@/ui/text/FeatureFlagAccessibility';

const { messenger, productOfferStrings: texts } = strings;

type Offer = { planID: number | null; couponID: string | null; message: string };

/**
 * The form that offers a product, either to each selected client separately or in an open conversation. Without a conversation,
 * the product is added to a new message.
 */
export const ProductShare = ({ route: { params } }: ScreenProps<'ProductShare'>) => {
  const { from, initData, mentionsAvailable, selectedClients = [], threadInfo } = params;
  const threadID = threadInfo?.threadID;
  const recipients = selectedClients.map(({ userID }) => userID);
  const dispatch = useDispatch();
  const store = useAppSelector(({ productReducer }) => productReducer);
  const { coupons, isCouponListLoading, isPlanListLoading, plans } = store;
  const list = useAppSelector(currencies);
  const senderID = useAppSelector((state) => User.id(state, true));
  const isAdmin = useAppSelector(User.hasPrivilegeAdmin);
  const isLeader = useAppSelector((state) => threadID !== undefined && isGroupAdminByThreadId(threadID)(state));
  const [picker, setPicker] = useState<'product' | 'coupon'>();
  const cursor = useRef({ end: 0 });

  const products = filterOutNewClientsOnlyProducts(plans);
  const { values, change, isSaving, save, leave } = useEditor<Offer>({
    name: 'productShare',
    id: recipients.length ? [from, ...recipients].join() : (threadID ?? 'new'),
    record: {
      planID: (initData && findSessionPackFromPlan(initData.appointmentTypeID, products)?.planID) ?? null,
      couponID: null,
      message: '',
    },
    onSave: () => {
      if (!product) return;
      const productInfo = getProductInfo(product, coupon);
      const { message: body } = values;
      if (!recipients.length) return dispatch(shareMessengerProduct(threadID, productInfo, body));
      dispatch(
        sendMessageFromShareProduct({
          userID: senderID,
          recipients,
          subject: '',
          body,
          threadType: 'mainThread',
          conversationType: 'single',
          productInfo,
          isThreadShown: from !== EventFromType.calendar,
        }),
      );
    },
  });
  // A product that is no longer sold isn't in the list, so it disappears from the offer too.
  const product = products.find(({ planID }) => planID === values.planID);
  const coupon = coupons.find(({ couponID }) => couponID === values.couponID);

  const open = (which: typeof picker) => () => {
    Keyboard.dismiss();
    setPicker(which);
  };
  const selectProduct = (id: number | null) => {
    const next = products.find(({ planID }) => planID === id);
    if (!next) return;
    const { refusal, ...changes } = chooseProduct(next, coupon);
    change(changes);
    if (refusal) alert.show({ title: texts.couponAlert.title, message: refusal });
  };
  const write = (text: string) => {
    const isShorter = text.length === values.message.length - 1;
    change({ message: (isShorter && overrideBackspaceBehaviour(text, cursor.current)) || text });
  };
  const load = useCallback(() => {
    dispatch(storeGetPlanList());
    dispatch(storeGetCouponList());
  }, [dispatch]);
  // Loads here too, because the app may reopen on this screen after a kill.
  useEffect(load, [load]);

  const drawForm = () => (
    <ScrollView contentContainerStyle={column}>
      <ListItemLink
        onPress={open('product')}
        testID={getTestID(TEST_ID.PRODUCT_SHARE.PRODUCT_SELECT)}
        title={texts.product}
        value={product?.name ?? texts.select}
      />
      <ListDivider />
      {!isFreeProduct(product) && (
        <ListItemLink
          disabled={coupons.length === 0}
          onPress={open('coupon')}
          testID={getTestID(TEST_ID.PRODUCT_SHARE.DISCOUNT_CODE_SELECT)}
          title={texts.applyCoupon}
          value={coupon?.couponID ?? texts.select}
        />
      )}
      <ListSection title={texts.message.toUpperCase()} />
      <StyledTextInput
        accessibilityLabel={texts.message}
        multiline
        onChangeText={write}
        onFocus={() => {
          if (!values.message && mentionsAvailable && isLeader) change({ message: `${messenger.atEveryone} ` });
        }}
        onSelectionChange={({ nativeEvent }) => {
          cursor.current = nativeEvent.selection;
        }}
        placeholder={texts.msgPlaceholder}
        style={styles.text}
        testID={getTestID(TEST_ID.PRODUCT_SHARE.MESSAGE)}
        textRenderer={(text) => <TextWithMention style={styles.letters} text={text} threadId={threadID} />}
        value={values.message}
      />
    </ScrollView>
  );
  const drawEmpty = () => {
    if (plans.length) return <NullScreen type={NullScreen.Type.NoProductToSell} />;
    return (
      <NullScreen
        text={isAdmin ? undefined : texts.noProductSetup.noPermission.message}
        type={NullScreen.Type.Purchase}
      />
    );
  };

  return (
    <FeatureFlagAccessibility>
      <View style={styles.screen}>
        <HideTalkingHead />
        <Header
          {...buildHeaderProps({
            headerLeft: <CloseButton onPress={leave} />,
            headerRight: <PrimaryText disabled={isSaving || !product} onPress={save} text={texts.send} />,
            headerTitle: texts.shareProduct,
          })}
        />
        <Card>
          <KeyboardAvoidingContainer>
            <Loadable
              data={products}
              empty={drawEmpty()}
              onRetry={load}
              status={isPlanListLoading ? Status.Loading : store.hasPlanListFailed ? Status.Error : Status.Success}
            >
              {drawForm}
            </Loadable>
          </KeyboardAvoidingContainer>
          <FullScreenLoader inProgress={isSaving || (isCouponListLoading && !coupons.length)} />
        </Card>
        {picker === 'product' && (
          <OfferPicker
            onClose={() => setPicker(undefined)}
            onSave={selectProduct}
            rows={products.map((one) => ({
              id: one.planID,
              name: one.name,
              price: constructProductPriceText(list, one),
            }))}
            selected={product?.planID ?? null}
            title={texts.product}
          />
        )}
        {picker === 'coupon' && (
          <OfferPicker
            isOptional
            onClose={() => setPicker(undefined)}
            onSave={(couponID) => change({ couponID })}
            rows={filterCoupons(coupons, product).map((one) => ({
              id: one.couponID,
              name: one.couponID,
              price: constructCouponText(list, one),
            }))}
            selected={coupon?.couponID ?? null}
            title={texts.applyCoupon}
          />
        )}
      </View>
    </FeatureFlagAccessibility>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  text: { minHeight: 200, padding: 16, fontSize: 16, textAlignVertical: 'top' },
  letters: { fontSize: 16 },
});
