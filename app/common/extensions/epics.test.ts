/*
 * Tests the extension epics against a fake service, and what the reducer's state looks like when
 * it is persisted. The epic tests push actions into a Subject and compare what comes out. Emitted
 * actions are only collected, not reduced, so the state stays as it was set up: perkville and
 * stride are enabled, and each has a token.
 */
import { of, Subject, throwError } from 'rxjs';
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
import { extensionEpics } from '@/common/extensions/epics';
import { extensionsReducer, persist } from '@/common/extensions/reducer';
import { inSessionOf, stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import { fullRefreshApp } from '@/core/appState/actions';

/**
 * Starting from an explicit `undefined` makes the reducer begin with its initial state. Without
 * it, `reduce` would take the first action for the state.
 */
const extensions = [
  storeEnabledExtensions(['perkville', 'stride']),
  storeExtensionToken('perkville', 'Rewards', 'old', '2030-01-01'),
  storeExtensionToken('stride', 'Stride', 'secret', '2030-01-01'),
].reduce(extensionsReducer, undefined)!;

/**
 * The selectors in `services` are the real ones. Only the requests are faked, by the methods that
 * a test passes in.
 */
const run = (service = {}) => {
  const actions = new Subject<any>();
  const emitted: unknown[] = [];
  const state = inSessionOf(stateOf('trainer', { extensions }), 'fullClient');
  const services: any = { User, extensionService: service };
  extensionEpics(actions as any, { getState: () => state, dispatch: jest.fn() }, services).subscribe((action) =>
    emitted.push(action),
  );
  return { send: (action: unknown) => actions.next(action), emitted };
};

test("the business's settings enable extensions, and the token of a removed extension is deleted", () => {
  const { send, emitted } = run();
  send(
    updateExtensionsConfig({ addons: { extensions: [{ id: 'perkville', tabs: ['Rewards.Points'] }, { id: 'new' }] } }),
  );
  // `splice(0)` also empties the list, so that the next check sees only later actions. The token
  // of stride goes because its id isn't in the new settings; perkville keeps its token.
  expect(emitted.splice(0)).toEqual([
    storeEnabledExtensions(['perkville', 'new']),
    storeEnabledExtTabs(['Rewards.Points']),
    deleteExtensionToken('stride'),
  ]);
  // Settings without add-ons count as an empty list, which clears the tabs instead of leaving the
  // old ones.
  send(updateExtensionsConfig({}));
  expect(emitted).toContainEqual(storeEnabledExtTabs([]));
});

test("each extension gets the current user's token, even if the request for another one fails", () => {
  const getUserToken$ = jest.fn((userID: number, extID: string) =>
    extID === 'stride'
      ? throwError(() => new Error('refused'))
      : of({ name: 'Rewards', token: `${extID} of ${userID}`, expiryDate: '2030-02-01' }),
  );
  const { send, emitted } = run({ getUserToken$ });
  send(getExtToken());
  // The fake token contains both arguments of the request, so this also checks that user 5 was
  // asked for.
  const token = storeExtensionToken('perkville', 'Rewards', 'perkville of 5', '2030-02-01');
  expect(emitted.splice(0)).toEqual([token]);

  // Tokens may have expired after the app was in the background for days.
  send(fullRefreshApp());
  expect(emitted).toEqual([getExtToken()]);
});

test("loads the club of the current user's location, also after a failed request", () => {
  // Only the first request fails. The second one gets the club below, which shows that the epic
  // still listens after a failure.
  const getJxUserClub$ = jest.fn().mockReturnValueOnce(throwError(() => new Error('refused')));
  getJxUserClub$.mockReturnValue(of({ clubNo: 771, clubName: '', groupID: 20, groupName: 'Harbour Club' }));
  const { send, emitted } = run({ getJxUserClub$ });
  send(getJxUserClub());
  send(getJxUserClub());
  expect(getJxUserClub$).toHaveBeenCalledWith(1);
  // An empty club name is saved as it is and not turned into `null`.
  expect(emitted).toEqual([saveJxUserClub(771, '', 20, 'Harbour Club')]);
});

test('a link is only passed to an extension that it names and that the business uses', () => {
  const { send, emitted } = run();
  // Only the first link passes. The others are an id with an extra letter, a property name that
  // every plain object inherits, and a link without a name.
  for (const host of ['perkville?offer=7', 'perkvilles', 'constructor', '']) {
    send(handlePartnerLink(`quillmoor://${host}`));
  }
  expect(emitted).toEqual([savePartnerDeepLink('quillmoor://perkville?offer=7', 'perkville')]);
});

test("tokens and opened links aren't persisted", () => {
  const [{ onPersist }] = persist.transforms!;
  const { config } = extensionsReducer(extensions, savePartnerDeepLink('quillmoor://perkville', 'perkville'));
  const written = onPersist(config, 'config', extensions);
  expect(written).toMatchObject({ enabledExts: ['perkville', 'stride'] });
  // Searches the whole written text, so a token or link would also be found under another key.
  expect(JSON.stringify(written)).not.toMatch(/secret|quillmoor:/);
});
