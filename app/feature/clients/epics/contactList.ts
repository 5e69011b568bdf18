import { map } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { type Epic, ofType } from '@/core/store/epics';
import { openContactList } from '@/feature/clients/actions/clientList';

export const contactListEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openContactList),
    map(({ payload: { transitionType = TRANSITION_TYPES.SLIDE_VERTICAL } }) =>
      navigateTo(RouteNames.ContactList, { title: 'ContactList', transition: { type: transitionType } }),
    ),
  );
