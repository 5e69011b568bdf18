import { mergeMap } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { type Epic, ofType } from '@/core/store/epics';
import {
  fetchContactListSuccess,
  hideLoading,
  openContactList,
  showLoading,
} from '@/feature/people/clients/actions/clientList';
import { LOADINGTYPE } from '@/feature/people/clients/types/clientList';

export const contactListEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openContactList),
    mergeMap(({ payload: { contactList, transitionType = TRANSITION_TYPES.SLIDE_VERTICAL } }) => [
      showLoading(LOADINGTYPE.PULL_REFRESH),
      fetchContactListSuccess(contactList),
      navigateTo(RouteNames.ContactList, { title: 'ContactList', transition: { type: transitionType } }),
      hideLoading(),
    ]),
  );
