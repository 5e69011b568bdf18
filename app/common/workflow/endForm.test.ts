import { of, Subject } from 'rxjs';
import { backTo, closeScreen, navigateBack } from '@/common/navigation/actions';
import { finishSpecificWorkflow } from '@/common/workflow/actions';
import { endForm } from '@/common/workflow/endForm';
import { isBeingSaved, isKept } from '@/common/workflow/saving';
import { saveOn } from '@/common/workflow/testing/saveOn';
import { showInfo } from '@/core/requests/actions';
import type { Action } from '@/core/store/action';

const followed = showInfo('Saved');
const forgotten = finishSpecificWorkflow('Form');

/** Presses "Save" in `Form`. The test can open other screens before the response. */
const start = (way?: Parameters<typeof endForm>[2], below: object = { key: 'Main' }) => {
  const open = { routes: [below, { key: 'Form' }], index: 1 };
  const services = { NavigationService: { selectors: { getSnapshot: () => open } } } as any;
  const answer = new Subject<string>();
  const seen: Action[] = [];
  const failed = jest.fn();
  saveOn('Form', () => answer.pipe(endForm(services, () => [followed], way))).subscribe({
    next: (action) => seen.push(action),
    error: failed,
  });
  return {
    ...{ answer, seen, failed, open },
    goTo: (...keys: string[]) => Object.assign(open, { routes: keys.map((key) => ({ key })), index: keys.length - 1 }),
  };
};

test.each<[string, string[], Action[]]>([
  ['a form in front', ['Main', 'Form'], [navigateBack(), forgotten]],
  ['a form below a conversation', ['Main', 'Form', 'Thread'], [closeScreen('Form'), forgotten]],
  ['a form that the user has left', ['Main'], [forgotten]],
])('a successful save ends %s, and closes no other screen', (_, routes, ending) => {
  const { answer, seen, goTo } = start();
  goTo(...routes);
  expect([isBeingSaved('Form'), isKept('Form')]).toEqual([true, true]);
  answer.next('ok');
  expect(seen).toEqual([...ending, followed]);
  expect(isBeingSaved('Form')).toBe(false);
});

test('`lead` can open another screen instead of going back, and `close` replaces the closing of the screen', () => {
  const led = start({ lead: () => [backTo('AllGoals')] });
  led.answer.next('ok');
  expect(led.seen).toEqual([backTo('AllGoals'), forgotten, followed]);

  const part = start({ close: () => [] });
  part.goTo('Main', 'Form', 'Thread');
  part.answer.next('ok');
  expect(part.seen).toEqual([forgotten, followed]);
});

test("if a response doesn't save the form, such as a question, its entries are kept after the user has left", () => {
  const { answer, seen, goTo } = start({ isSaved: () => false });
  goTo('Main');
  answer.next('Once more?');
  expect([seen, isBeingSaved('Form'), isKept('Form')]).toEqual([[followed], false, true]);
});

test('after a failure the form can be saved again, and its entries are kept after the user has left', () => {
  const { answer, failed, goTo } = start();
  goTo('Main');
  answer.error(new Error('No'));
  expect([failed.mock.calls.length, isBeingSaved('Form'), isKept('Form')]).toEqual([1, false, true]);
});

test('the screen where the form was chosen closes with it, unless the user is back there or it is open for another item', () => {
  const choice = { key: 'Choice', name: 'SendOffer', params: {} };
  const [form, thread] = [{ key: 'Form' }, { key: 'Thread' }];
  for (const [routes, closed] of [
    [
      [choice, form, thread],
      ['Choice', 'Form'],
    ],
    [[choice, thread], ['Choice']],
    [[choice], []],
    [[{ ...choice, params: {} }, thread], []],
  ] as const) {
    const { answer, seen, open } = start({ chosenOn: 'SendOffer' }, choice);
    Object.assign(open, { routes, index: routes.length - 1 });
    answer.next('ok');
    expect(seen).toEqual([...closed.map((key) => closeScreen(key)), forgotten, followed]);
  }
});

test('without a pressed form, only emits the following actions', () => {
  const seen: Action[] = [];
  of('ok')
    .pipe(endForm({} as any, () => [followed]))
    .subscribe((action) => seen.push(action));
  expect(seen).toEqual([followed]);
});
