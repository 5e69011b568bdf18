/*
 * Runs the settings epic with a fake service whose first request fails and whose later ones
 * succeed. The trainer is inside a client's account, which shows whose id the settings are stored
 * under.
 */
import { of, Subject, throwError } from 'rxjs';
import { updateExtensionsConfig } from '@/common/extensions/actions';
import { getGroupSettings, loadingGroupSettings, updateGroupSettings } from '@/common/group/actions';
import { getSettingsEpic } from '@/common/group/epics';
import { inSessionOf, stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import { updateBranding } from '@/common/whiteLabel/actions';
import { groupSettingsChanged } from '@/core/appEvents/actions';

const document = { groupName: 'Northside' };

test("a refresh stores the settings under the trainer's own id, and works again after a failed request", () => {
  const actions = new Subject<any>();
  const getSettings$ = jest.fn().mockReturnValueOnce(throwError(() => new Error('refused')));
  getSettings$.mockReturnValue(of({ data: document, status: 200 }));
  const emitted: unknown[] = [];
  const store = { getState: () => inSessionOf(stateOf('trainer'), 'fullClient'), dispatch: jest.fn() };
  const services: any = { User, groupService: { getSettings$ } };
  getSettingsEpic(actions as any, store, services).subscribe((action) => emitted.push(action));

  actions.next(getGroupSettings());
  // `splice(0)` also empties the list, so the next comparison sees only the actions of the second
  // request.
  expect(emitted.splice(0)).toEqual([loadingGroupSettings(true)]);
  actions.next(getGroupSettings());
  expect(getSettings$).toHaveBeenCalledWith(10);
  // The stored id is 5, the trainer's own, and not that of the opened client. The order matters
  // too, because `toEqual` compares position by position.
  expect(emitted).toEqual([
    updateGroupSettings(5, document),
    updateBranding(),
    groupSettingsChanged(),
    updateExtensionsConfig(document),
    loadingGroupSettings(true),
  ]);
});
