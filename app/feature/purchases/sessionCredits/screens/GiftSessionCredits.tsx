import { Fragment, useEffect, useEffectEvent, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { Status } from '@/core/requests/fetchStatus';
import { forPressedForm } from '@/core/requests/pressedForm';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { HideTalkingHead } from '@/feature/community/chatHead/components/HideTalkingHead';
import { giftSessionCredit } from '@/feature/purchases/sessionCredits/actions';
import {
  filterPaidSessionAppointmentTypes,
  findMistake,
  type GiftForm,
  isCount,
  toGift,
} from '@/feature/purchases/sessionCredits/gift';
import { getAppointmentTypeList } from '@/feature/schedule/appointments/actions';
import { ClientPicker } from '@/feature/schedule/appointments/components/attendees/ClientPicker';
import { useClients } from '@/feature/schedule/appointments/components/attendees/useClients';
import { appointmentBadgeImages } from '@/feature/schedule/appointments/images';
import { getPlaces, getUserFullName, isVirtualAppointment } from '@/feature/schedule/appointments/rules';
import { alert } from '@/platform/alert/alert';
import { Hideable } from '@/platform/hideable/Hideable';
import { Card } from '@/ui/form/Card';
import { EditRow } from '@/ui/form/EditRow';
import { useEditor } from '@/ui/form/useEditor';
import { ProfilePicture } from '@/ui/images/profile/ProfilePicture';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListItem } from '@/ui/list/ListItem';
import { ListItemLink } from '@/ui/list/ListItemLink';
import { ListItemSelect } from '@/ui/list/ListItemSelect';
import { ListSection } from '@/ui/list/ListSection';
import { ListTitle } from '@/ui/list/ListTitle';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { NoContent } from '@/ui/loading/NoContent';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { PrimaryText } from '@/ui/navbar/NavbarText';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

const { dialogs, navbar, sessionCredit } = strings;
const texts = sessionCredit.gift;
const { paidSession, selfBooking, virtual } = appointmentBadgeImages;

const toChoices = <Value extends string>(labels: Record<Value, string>) =>
  (Object.keys(labels) as Value[]).map((value) => ({ value, label: labels[value] }));
const expireOptions = toChoices(texts.expireOptions);
const units = toChoices(texts.units);

/**
 * The form to add free session credits to clients. If a booking failed because of missing credits, it also books the clients.
 */
export const GiftSessionCredits = ({ route: { params } }: ScreenProps<'GiftSessionCredits'>) => {
  const { from, initData, selectedClients = [] } = params.sendOffer;
  const dispatch = useDispatch();
  const showMenu = useActionSheet();
  const isAdmin = useAppSelector(User.hasPrivilegeAdmin);
  const known = useAppSelector(({ appointments }) => appointments.appointmentTypeReducer);
  const [isPicking, setPicking] = useState(false);

  const types = filterPaidSessionAppointmentTypes(known.appointmentType);
  const wanted = types.find(
    ({ appointmentTypeID }) => Number(appointmentTypeID) === Number(initData?.appointmentTypeID),
  );
  const userIDs = selectedClients.map(({ userID }) => userID);
  const record: GiftForm = {
    appointmentTypeID: wanted ? Number(wanted.appointmentTypeID) : null,
    sessionCount: '',
    expires: 'never',
    expireDuration: '',
    expireDurationType: 'month',
    userIDs,
  };
  const [opened] = useState(() => new Date().toISOString());
  const { values, change, isSaving, save, leave, view, show } = useEditor<GiftForm, { opened: string }>({
    name: 'sessionCreditGift',
    id: [initData?.appointmentID ?? from, ...userIDs].join(),
    record,
    view: { opened },
    onSave: () => {
      const mistake = findMistake(values);
      if (mistake) return alert.show({ title: texts.refusal.title, message: mistake });
      const gift = {
        sessionCredit: toGift(values),
        formOpened: view.opened,
        appointmentID: initData?.appointmentID,
        unsaved: initData?.unsaved,
        isFromAppointment: from === 'calendar',
      };
      alert.show({
        title: texts.confirmTitle,
        message: texts.confirm,
        buttons: [
          { text: dialogs.cancel, style: 'cancel' },
          { text: texts.save, onPress: forPressedForm(() => dispatch(giftSessionCredit(gift))) },
        ],
      });
    },
  });
  // Stores when the form was opened. If the form is restored after a kill, this time shows which credits it has already sent.
  const keepAge = useEffectEvent(() => show({ opened: view.opened }));
  useEffect(() => keepAge(), []);
  const clients = useClients(values.userIDs.map((userID) => ({ userID })));
  const chosen = types.find(({ appointmentTypeID }) => Number(appointmentTypeID) === values.appointmentTypeID);
  // The trainer can select only as many clients as there are free places, because the clients are booked immediately.
  const limit = initData?.appointmentID ? getPlaces(wanted) : Infinity;

  const openEventTypeListMenu = () => {
    Keyboard.dismiss();
    if (!types.length) {
      const { owner, title, trainer } = texts.noEventTypes;
      return alert.show({ title, message: isAdmin ? owner : trainer });
    }
    buildActionSheet(
      types.map((type) => ({
        option: type.name,
        rightIcon: [
          paidSession,
          ...(isVirtualAppointment(type) ? [virtual] : []),
          ...(type.isPrivate ? [] : [selfBooking]),
        ],
        action: () => change({ appointmentTypeID: Number(type.appointmentTypeID) }),
      })),
      showMenu,
      texts.selectEventType,
      chosen?.name,
    )();
  };
  const changeCount = (field: 'sessionCount' | 'expireDuration') => (text: string) => {
    if (isCount(text)) change({ [field]: text });
  };

  const drawForm = () => (
    <ScrollView contentContainerStyle={column}>
      <ListItemLink
        onPress={openEventTypeListMenu}
        title={texts.selectEventType}
        value={chosen?.name ?? texts.select}
      />
      <ListDivider />
      <EditRow
        keyboardType="number-pad"
        onChangeText={changeCount('sessionCount')}
        placeholder={texts.enterNumOfSession}
        title={texts.numOfSessionCredits}
        value={values.sessionCount}
        wholeNumber
      />
      <ListDivider />
      <ListItemSelect
        data={expireOptions}
        defaultValue={values.expires}
        linkText={texts.expireOptions[values.expires]}
        onSave={(expires) => change({ expires })}
        title={texts.expires}
      />
      <ListDivider />
      {values.expires === 'lastFor' && (
        <>
          <EditRow
            keyboardType="number-pad"
            onChangeText={changeCount('expireDuration')}
            placeholder={texts.enterNumber}
            title={texts.number}
            value={values.expireDuration}
            wholeNumber
          />
          <ListDivider />
          <ListItemSelect
            data={units}
            defaultValue={values.expireDurationType}
            linkText={texts.units[values.expireDurationType]}
            onSave={(expireDurationType) => change({ expireDurationType })}
            title={texts.selectTimePeriod}
          />
          <ListDivider />
        </>
      )}
      <ListSection
        action={{ text: navbar.change, onPress: () => setPicking(true) }}
        title={clients.length === 1 ? texts.client : texts.clients}
      />
      {clients.map((client) => (
        <Fragment key={client.userID}>
          <ListItem size={ListItem.Size.Medium}>
            <View style={styles.client}>
              <ProfilePicture profileIconUrl={client.profileIconUrl} />
              <ListTitle>{getUserFullName(client)}</ListTitle>
            </View>
          </ListItem>
          <ListDivider offset={64} />
        </Fragment>
      ))}
    </ScrollView>
  );

  return (
    <View style={styles.screen}>
      <Hideable isHidden={isPicking} style={styles.screen}>
        <HideTalkingHead />
        <Header
          {...buildHeaderProps({
            headerLeft: <BackButton onPress={leave} />,
            headerRight: <PrimaryText disabled={isSaving} onPress={save} text={texts.save} />,
            headerTitle: texts.title,
          })}
        />
        <Card>
          <KeyboardAvoidingContainer>
            {known.error && !types.length ? (
              <NoContent
                onRetry={() => dispatch(getAppointmentTypeList(0, undefined, { ignoreDeleted: true }))}
                status={known.isLoadingAppointmentType ? Status.Loading : Status.Error}
              />
            ) : (
              drawForm()
            )}
          </KeyboardAvoidingContainer>
          <FullScreenLoader inProgress={isSaving || (known.isLoadingAppointmentType && !types.length)} />
        </Card>
      </Hideable>
      {isPicking && (
        <ClientPicker
          clients={values.userIDs.map((userID) => ({ userID }))}
          limit={limit}
          onChange={(next) => change({ userIDs: next.flatMap(({ userID }) => userID ?? []) })}
          onClose={() => setPicking(false)}
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  client: { flexDirection: 'row', alignItems: 'center', gap: 12 },
});
