import { of, Subject, throwError } from 'rxjs';
import * as Group from '@/common/group/selectors';
import { stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import { externalLinks } from '@/core/externalLinks/externalLinks';
import { appConstants } from '@/core/server/constants';
import { openWebPrintPage } from '@/feature/home/webPrintPage/actions';
import { openWebPrintPageEpic } from '@/feature/home/webPrintPage/epics';

const config = { type: 'previewMeal', props: { name: '早餐 ÿ>>?' } } as const;

const start = (getLoginToken$: () => unknown) => {
  const open = jest.spyOn(externalLinks, 'openApp').mockReset().mockResolvedValue(undefined);
  const actions = new Subject<any>();
  const screen = { key: 'CheckInHistory' };
  const services: any = {
    Group,
    User,
    userService: { getLoginToken$ },
    NavigationService: { selectors: { currentScreenKey: () => screen.key } },
  };
  const store = { getState: () => stateOf('clubClient'), dispatch: jest.fn() };
  openWebPrintPageEpic(actions as any, store as any, services).subscribe();
  const print = async () => {
    actions.next(openWebPrintPage(config));
    // The connection check finishes asynchronously.
    await new Promise(setImmediate);
  };
  return { open, screen, print };
};

test('the page can decode any character, and no page opens if the login token is refused', async () => {
  const getLoginToken$ = jest
    .fn()
    .mockReturnValueOnce(throwError(() => new Error('Refused')))
    .mockReturnValue(of({ token: 'once' }));
  const { open, print } = start(getLoginToken$);
  await print();
  expect(open).not.toHaveBeenCalled();
  await print();
  const [, address, text, rest] = /^(.+)\?config=(.+?)&(.+)$/.exec(open.mock.calls[0][0] ?? '') ?? [];
  expect(address).toBe(`https://harbour.${appConstants.InternalDomainUrl}/app/print/`);
  expect(text).toBe(Buffer.from(JSON.stringify(config)).toString('base64'));
  expect(rest).toBe('logintoken=once&userid=21');
});

test('with a slow connection the page opens only once, and not after the user has left the screen', async () => {
  let answer = new Subject<object>();
  const { open, screen, print } = start(() => {
    answer = new Subject();
    return answer;
  });
  await print();
  await print();
  answer.next({ token: 'once' });
  answer.complete();
  expect(open).toHaveBeenCalledTimes(1);

  await print();
  screen.key = 'MessengerThreadV4';
  answer.next({ token: 'once' });
  expect(open).toHaveBeenCalledTimes(1);
});
