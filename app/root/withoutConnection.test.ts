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
  ['cancelling it', xolClassActions.cancelClassAction(ID)],
  ['waiting for it', classActions.joinWaitlist(...event)],
  ['waiting no longer', classActions.leaveWaitlist('W1')],
  ['a trainer’s class that was never looked at', openClassOfferingDetail(ID)],
  ['booking a trainer’s class', selfBookClass(ID)],
  ['booking an appointment from the menu', appointments.selfBookAppointment(booking.data)],
  ['booking one from its screen', appointments.selfBookSchedule(booking.data)],
  ['cancelling one’s own', appointments.selfCancelAppointment(ID, '')],
  ['cancelling one with the club', appointments.xolSelfCancelAppointment(1, ID)],
  ['making one', appointments.addAppointments(data, [{}] as any)],
  ['changing one', appointments.updateAppointment(data)],
  ['removing one', appointments.removeAppointment({ id: ID } as any)],
  ['marking who has come', appointments.markAppointmentAsAttended(11, ID)],
  ['a client’s details', requests.saveUserProfile(11, { id: 11, firstName: 'Clara' })],
  ['a video of one’s own', removeWelcomeVideo(3)],
  ['credits', giftSessionCredit({ sessionCredit: { userIDs: [11] } } as any)],
  ['an offer', sendMessageFromShareProduct({ recipients: [11], productInfo: {} } as any)],
  ['a certificate', requests.saveCertifications(5, 'Yoga')],
  ['a setting', requests.saveUserSettings({ userid: 5, userSettings: { unitWeight: 'kg' } })],
  ['units', requests.saveUserUnits({ userid: 5, userSettings: { unitWeight: 'kg' } })],
  ['a feature', requests.changeFeatureFlag('newCalendar', true)],
  ['parting from a partner', requests.disconnectAppServer({ appType: 'fitbit' })],
  ['a check-in form', submitCustomForm({ dailyCustomFormID: ID, answers: [], formDate: '2027-03-04' } as any)],
  ['the end of a freeze', unfreezeMembership()],
  ['the membership’s agreement', downloadMembershipPdf()],
  ['the agreement to a service', getRecurringSubscriptionsAgreement({ recurringServicePlanId: '3' } as any)],
  ['a paper of the business', downloadCustomPdf(3, 'Prices')],
  ['what a freeze would cost', goToSelfFreezeScreen()],
  ['what the end of the membership would cost', getMemberCancelDetails()],
  ['the end of a renewal', cancelAutoRenewMembershipAction()],
  ['a favourite club', toggleFavoriteLocation(2, false)],
  ['a question to the support', sendEmailToZendesk('Help', 'Help')],
])('without reception the phone says so at once, and sends nothing: %s', async (_what, wish) => {
  jest.spyOn(network, 'isConnected').mockReturnValue(false);
  const sent = fakeServer(() => ({}));
  const reduce = combineReducers(reducers) as Reducer<any>;
  const held = [updateGoals(5, [{ id: 1 }] as any)].reduce(reduce, undefined);
  const state: RootState = { ...held, ...stateOf('trainer') };
  const actions = new ActionStream();
  const told: Action[] = [];
  const epics = places.filter(([, , when]) => when !== 'start').map(([, load]) => load());
  const running = combineEpics(...epics)(actions, { getState: () => state, dispatch: jest.fn() }, services as Services);
  const end = running.subscribe((action) => showInfo.match(action) && told.push(action));
  actions.next(wish);
  await new Promise((resolve) => setTimeout(resolve, 10));
  end.unsubscribe();
  expect(told).toEqual([showInfo('', strings.dialogs.errorNoConnection)]);
  expect(sent).toEqual([]);
  expect(reduce(state, wish)).toEqual(state);
});
