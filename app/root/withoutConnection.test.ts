import { combineReducers, type Reducer } from 'redux';
import { stateOf } from '@/common/testing/people';
import * as requests from '@/common/user/requests/actions';
import { showInfo } from '@/core/requests/actions';
import { fakeServer } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import { ActionStream, combineEpics } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { downloadCustomPdf } from '@/feature/home/customLinks/actions';
import { sendEmailToZendesk } from '@/feature/home/support/actions';
import { submitCustomForm } from '@/feature/people/customForm/actions';
import { removeWelcomeVideo } from '@/feature/people/trainerVideos/actions/welcomeVideo';
import { updateGoals } from '@/feature/progress/goals/actions';
import {
  cancelAutoRenewMembershipAction,
  downloadMembershipPdf,
  getMemberCancelDetails,
  goToSelfFreezeScreen,
  unfreezeMembership,
} from '@/feature/purchases/membership/actions';
import { giftSessionCredit } from '@/feature/purchases/sessionCredits/actions';
import { getRecurringSubscriptionsAgreement } from '@/feature/purchases/shop/actions';
import { sendMessageFromShareProduct } from '@/feature/purchases/storeProducts/actions';
import * as appointments from '@/feature/schedule/appointments/actions';
import { classActions, xolClassActions } from '@/feature/schedule/classes/actions';
import { openClassOfferingDetail, selfBookClass } from '@/feature/schedule/classOffering/actions';
import { toggleFavoriteLocation } from '@/feature/schedule/club/actions';
import { network } from '@/platform/network/network';
import { places } from '@/root/epics';
import { services } from '@/root/services';
import { reducers } from '@/root/slices';

const ID = 7;
const data: any = { id: ID, appointmentTypeID: 1, attendents: [], startDate: '2027-03-04 10:00:00', seen: {} };
const booking: any = { data: { appointmentTime: data.startDate, appointmentTypeID: 1, trainerID: 5 } };
const event: [string, string] = ['E1', 'HC-1'];

test.each<[string, Action]>([
  ['booking a class of the club', classActions.bookClassAction(...event)],
  ['cancelling the class', xolClassActions.cancelClassAction(ID)],
  ['joining its waiting list', classActions.joinWaitlist(...event)],
  ['leaving its waiting list', classActions.leaveWaitlist('W1')],
  ['opening a trainer’s class that isn’t loaded', openClassOfferingDetail(ID)],
  ['booking a trainer’s class', selfBookClass(ID)],
  ['booking an appointment from the menu', appointments.selfBookAppointment(booking.data)],
  ['booking an appointment on its screen', appointments.selfBookSchedule(booking.data)],
  ['cancelling the client’s own appointment', appointments.selfCancelAppointment(ID, '')],
  ['cancelling an appointment with the club', appointments.xolSelfCancelAppointment(1, ID)],
  ['adding an appointment', appointments.addAppointments(data, [{}] as any)],
  ['changing an appointment', appointments.updateAppointment(data)],
  ['deleting an appointment', appointments.removeAppointment({ id: ID } as any)],
  ['saving the attendance', appointments.markAppointmentAsAttended(11, ID)],
  ['saving a client’s profile', requests.saveUserProfile(11, { id: 11, firstName: 'Clara' })],
  ['deleting a welcome video', removeWelcomeVideo(3)],
  ['credits', giftSessionCredit({ sessionCredit: { userIDs: [11] } } as any)],
  ['sending an offer', sendMessageFromShareProduct({ recipients: [11], productInfo: {} } as any)],
  ['saving a certificate', requests.saveCertifications(5, 'Yoga')],
  ['saving a setting', requests.saveUserSettings({ userid: 5, userSettings: { unitWeight: 'kg' } })],
  ['units', requests.saveUserUnits({ userid: 5, userSettings: { unitWeight: 'kg' } })],
  ['changing a feature flag', requests.changeFeatureFlag('newCalendar', true)],
  ['disconnecting a partner app', requests.disconnectAppServer({ appType: 'fitbit' })],
  ['saving a check-in form', submitCustomForm({ dailyCustomFormID: ID, answers: [], formDate: '2027-03-04' } as any)],
  ['ending a freeze', unfreezeMembership()],
  ['downloading the membership agreement', downloadMembershipPdf()],
  [
    'downloading the agreement of a service',
    getRecurringSubscriptionsAgreement({ recurringServicePlanId: '3' } as any),
  ],
  ['downloading a document of the business', downloadCustomPdf(3, 'Prices')],
  ['loading the costs of a freeze', goToSelfFreezeScreen()],
  ['loading the costs of a cancellation', getMemberCancelDetails()],
  ['ending the automatic renewal', cancelAutoRenewMembershipAction()],
  ['changing a favourite club', toggleFavoriteLocation(2, false)],
  ['sending a question to the support', sendEmailToZendesk('Help', 'Help')],
])('without a connection, shows a message at once and sends nothing: %s', async (_what, action) => {
  jest.spyOn(network, 'isConnected').mockReturnValue(false);
  const sent = fakeServer(() => ({}));
  const reduce = combineReducers(reducers) as Reducer<any>;
  const held = [updateGoals(5, [{ id: 1 }] as any)].reduce(reduce, undefined);
  const state: RootState = { ...held, ...stateOf('trainer') };
  const actions = new ActionStream();
  const messages: Action[] = [];
  const epics = places.filter(([, , when]) => when !== 'start').map(([, load]) => load());
  const running = combineEpics(...epics)(actions, { getState: () => state, dispatch: jest.fn() }, services as Services);
  const end = running.subscribe((action) => showInfo.match(action) && messages.push(action));
  actions.next(action);
  await new Promise((resolve) => setTimeout(resolve, 10));
  end.unsubscribe();
  expect(messages).toEqual([showInfo('', strings.dialogs.errorNoConnection)]);
  expect(sent).toEqual([]);
  expect(reduce(state, action)).toEqual(state);
});
