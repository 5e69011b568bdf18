/*
 * Turns requests about extensions into server calls and state updates. Loaded settings set the
 * enabled extensions, and that list then decides which tokens are fetched and which partner links
 * are accepted. Failures are caught inside the inner streams, because an error that reached the
 * outer stream would end the epic and later actions would get no answer.
 */
import { EMPTY, filter, from, map, merge, mergeMap, of, switchMap } from 'rxjs';
import {
  deleteExtensionToken,
  getExtToken,
  getJxUserClub,
  handlePartnerLink,
  saveJxUserClub,
  savePartnerDeepLink,
  storeEnabledExtensions,
  storeEnabledExtTabs,
  storeExtensionToken,
  updateExtensionsConfig,
} from '@/common/extensions/actions';
import { getEnabledExt, getExtensionConfig } from '@/common/extensions/selectors';
import { fullRefreshApp } from '@/core/appState/actions';
import { catchFailure } from '@/core/requests/helpers';
import { readList } from '@/core/server/readList';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';

const updateConfigEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(updateExtensionsConfig),
    mergeMap(({ payload }) => {
      // Settings without add-ons give an empty list, so all extensions are disabled and all held
      // tokens are deleted.
      const extensions = readList(payload.groupSettings.addons?.extensions ?? [], 'id');
      const ids = extensions.map(({ id }) => id);
      // The ids that have a token now. With tokens for perkville and stride and new settings for
      // perkville and new, only stride's token is deleted.
      const held = Object.keys(getExtensionConfig(getState()).extensionUserTokens);
      return from([
        storeEnabledExtensions(ids),
        storeEnabledExtTabs(extensions.flatMap(({ tabs = [] }) => tabs)),
        ...held.filter((id) => !ids.includes(id)).map((id) => deleteExtensionToken(id)),
      ]);
    }),
  );

/** Fetches new tokens after a long time in the background: extension tabs stay open for days, and tokens expire earlier. */
const renewTokensEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(fullRefreshApp),
    filter(() => Object.keys(getExtensionConfig(getState()).extensionUserTokens).length > 0),
    map(() => getExtToken()),
  );

/**
 * A new getExtToken drops the requests of the previous one that are still open, so an old response
 * can't overwrite a newer token.
 */
const getTokenEpic: Epic = (actions, { getState }, { User, extensionService }) =>
  actions.pipe(
    ofType(getExtToken),
    switchMap(() => {
      const userID = User.id(getState(), true);
      // Each request has its own failure handling, so the tokens of the other extensions still
      // arrive.
      const requests = getEnabledExt(getState()).map((extID) =>
        extensionService.getUserToken$(userID, extID).pipe(
          map(({ name, token, expiryDate }) => storeExtensionToken(extID, name, token, expiryDate)),
          catchFailure(),
        ),
      );
      // Tokens are stored as they arrive, in no fixed order. Without enabled extensions this
      // completes at once.
      return merge(...requests);
    }),
  );

const getClubEpic: Epic = (actions, { getState }, { User, extensionService }) =>
  actions.pipe(
    ofType(getJxUserClub),
    switchMap(() => {
      const locationID = User.getLocationFromProfile(getState());
      // Without a location there is nothing to ask for, and the club in the state stays as it is.
      if (!locationID) return EMPTY;
      return extensionService.getJxUserClub$(locationID).pipe(
        map(({ clubNo, clubName, groupID, groupName }) => saveJxUserClub(clubNo, clubName, groupID, groupName)),
        catchFailure(),
      );
    }),
  );

/** Passes a link to the extension that it names, but only if the business uses that extension: anybody can make such a link. */
const partnerLinkEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(handlePartnerLink),
    mergeMap(({ payload: { url } }) => {
      const extID = /^\w+:\/\/([^/?#]+)/.exec(url)?.[1];
      // The id must equal an enabled one exactly, and the link is saved whole, with its query.
      return extID && getEnabledExt(getState()).includes(extID) ? of(savePartnerDeepLink(url, extID)) : EMPTY;
    }),
  );

export const extensionEpics = combineEpics(
  updateConfigEpic,
  renewTokensEpic,
  getTokenEpic,
  getClubEpic,
  partnerLinkEpic,
);
