import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import { useTheme } from '@/common/theme/theme';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { PaymentScreen } from '@/feature/purchases/paymentInfo/components/PaymentScreen';
import { openGiftSessionCredits } from '@/feature/purchases/sessionCredits/actions';
import { sessionTrackingImages } from '@/feature/purchases/sessionCredits/images';
import { shareProductFromSendOffer } from '@/feature/purchases/storeProducts/actions';
import { isSendingOffer } from '@/feature/purchases/storeProducts/selectors';
import { EventFromType } from '@/feature/purchases/storeProducts/types';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListItem } from '@/ui/list/ListItem';
import { ListRightArrow } from '@/ui/list/ListRightArrow';
import { ListSection } from '@/ui/list/ListSection';
import { ListTitle } from '@/ui/list/ListTitle';
import { ListTouchable } from '@/ui/list/ListTouchable';
import { CloseButton } from '@/ui/navbar/BackButton';
import { getButtonColor } from '@/ui/navbar/themeColorGetters';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';
import { messengerImages } from '@/ui/video/images';

const texts = strings.productOfferStrings;

type Props = { icon: ImageSourcePropType; title: string; disabled?: boolean; onPress: () => void };

const Method = ({ icon, title, ...touchable }: Props) => (
  <ListTouchable {...touchable}>
    <ListItem size={ListItem.Size.Medium}>
      <View style={styles.row}>
        <Image source={icon} style={[styles.icon, { tintColor: getButtonColor(useTheme()) }]} />
        <View style={styles.title}>
          <ListTitle>{title}</ListTitle>
        </View>
        <ListRightArrow />
      </View>
    </ListItem>
  </ListTouchable>
);

/** The choice how clients get sessions: they buy them, or the trainer adds free credits. */
export const SendOffer = ({ route: { params } }: ScreenProps<'SendOffer'>) => {
  const dispatch = useDispatch();
  const { from, initData, selectedClients } = params;
  const offer = { from, initData, selectedClients };
  return (
    <PaymentScreen
      header={{ headerLeft: <CloseButton /> }}
      title={from === EventFromType.calendar ? texts.sendOffer : texts.addSessionCredits}
    >
      <ScrollView contentContainerStyle={column}>
        <ListSection title={texts.deliveryMethod.toUpperCase()} />
        <Method
          disabled={useAppSelector(isSendingOffer)}
          icon={messengerImages.productShare}
          onPress={() => dispatch(shareProductFromSendOffer(offer))}
          title={texts.shareProduct}
        />
        <ListDivider offset={56} />
        <Method
          icon={sessionTrackingImages.sessionCredit}
          onPress={() => dispatch(openGiftSessionCredits(offer))}
          title={texts.addSessionCredits}
        />
        <ListDivider />
      </ScrollView>
    </PaymentScreen>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  icon: { width: 24, height: 24 },
  title: { flex: 1, marginLeft: 16 },
});
