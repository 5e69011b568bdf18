import { View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import type { ScreenProps } from '@/common/navigation/types';
import { showInfo, showPromt } from '@/core/requests/actions';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { cancelRecurringServiceAutoRenew } from '@/feature/purchases/recurringServices/actions';
import { DetailsItem } from '@/feature/purchases/recurringServices/components/DetailsItem';
import { MakePayment } from '@/feature/purchases/recurringServices/components/MakePayment';
import { ServiceFrame } from '@/feature/purchases/recurringServices/components/ServiceFrame';
import { getRecurringServices } from '@/feature/purchases/recurringServices/selectors';
import { useRecurringServiceDetails } from '@/feature/purchases/recurringServices/useRecurringServiceDetails';
import { SectionTitle } from '@/ui/text/SectionTitle';

const texts = strings.recurringServiceStrings;

/** A service's price and dates, and the buttons to cancel it. */
export const DetailRecurringScreen = ({ route: { params } }: ScreenProps<'DetailRecurringScreen'>) => {
  const { recurringServiceId } = params;
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const service = useRecurringServiceDetails(recurringServiceId);
  const name = useAppSelector(
    (state) => getRecurringServices(state).find((one) => one.recurringServiceId === recurringServiceId)?.serviceItem,
  );
  const turnOffAutoRenew = () =>
    dispatch(
      showPromt(texts.cancelAutoRenewAlertTitle, texts.cancelAutoRenewAlertSubtitle, [
        { text: texts.cancel, style: 'cancel' },
        { text: texts.yes, onPress: () => dispatch(cancelRecurringServiceAutoRenew({ recurringServiceId })) },
      ]),
    );
  const cancel = () =>
    dispatch(
      service.isPastDue
        ? showInfo(texts.unableToCancel, texts.pastDueMessage)
        : navigateTo(RouteNames.CancelRecurringServiceScreen, { recurringServiceId }),
    );
  return (
    <ServiceFrame
      button={
        service.isCancellable
          ? {
              text: texts.cancelRecurringServiceLabel,
              onPress: cancel,
            }
          : undefined
      }
      service={service}
      title={name ?? strings.moreMenu.recurringServices}
    >
      <View>
        {!allowTotalRedesign && <SectionTitle>{texts.agreementDetails}</SectionTitle>}
        <DetailsItem label={texts.purchaseOn} value={service.purchaseOnText} />
        <DetailsItem label={texts.expiresOn} value={service.expiresOnText} />
        <DetailsItem
          action={service.isAutoRenewAllowed ? { title: texts.cancelAutoRenew, onPress: turnOffAutoRenew } : undefined}
          label={texts.autoRenew}
          value={service.autoRenewText}
        />
        <DetailsItem label={service.billedLabel} value={service.billedText} />
        <DetailsItem label={texts.sessions} value={service.sessionsText} />
      </View>
      {service.isPastDue && <MakePayment pastDue={service.pastDue} pastDueText={service.pastDueText} />}
    </ServiceFrame>
  );
};
