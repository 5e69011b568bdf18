import { mergeMap, type ObservableInput } from 'rxjs';
import { handlePartnerLink } from '@/common/extensions/actions';
import { deepLinkReceive } from '@/core/links/actions';
import {
  isClientLink,
  isExternalLink,
  isPartnersLink,
  isProspectSignUpLink,
  isTrainerLink,
} from '@/core/links/linkLists';
import { splitLink } from '@/core/links/uriParser';
import type { Action } from '@/core/store/action';
import { type Epic, ofType, type StoreHandle } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { processMessage } from '@/feature/notifications/pushes/processMessage';
import { PUSH_ACTIONS } from '@/feature/notifications/pushes/types';
import { openProspectSetUp } from '@/feature/signIn/prospectSignUp/actions';
import { isHeldUp, leaveAll$, leaveSessionFor } from '@/root/links/interruptions';
import { getClientActions, getExternalActions, getTrainerActions } from '@/root/links/linkActions';

const actionsFor = (link: string, store: StoreHandle, services: Services): ObservableInput<Action> => {
  const { User, UriParser } = services;
  const state = store.getState();
  const { base, query } = splitLink(link);

  if (!User.isSignedIn(state)) {
    const { email, authKey, action } = query;
    if (isProspectSignUpLink(base)) return email && authKey ? [openProspectSetUp({ email, authKey })] : [];
    if (action !== PUSH_ACTIONS.LOGIN) return [];
  }
  if (isExternalLink(link)) return getExternalActions(link);
  if (User.isTrainer(state) && isTrainerLink(base)) {
    const actions = getTrainerActions(base, query, state);
    if (!User.isSwitchIntoSession(state)) return leaveAll$(store).pipe(mergeMap(() => actions));
    if (!isHeldUp(store)) leaveSessionFor(actions, store, services);
    return [];
  }
  if (User.isClient(state) && isClientLink(base)) {
    const { nutritionTrackingPerference } = User.settings(state);
    const actions = getClientActions(base, query, nutritionTrackingPerference, User.isBasicMember(state));
    return leaveAll$(store).pipe(mergeMap(() => actions));
  }
  if (User.isClient(state) && isPartnersLink(base)) return [handlePartnerLink(link)];
  return processMessage({ data: { action: JSON.stringify(UriParser.parse(link)) } });
};

export const receiveDeepLinkEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(deepLinkReceive),
    mergeMap(({ payload }) => actionsFor(payload.url, store, services)),
  );
