import { of, Subject, throwError } from 'rxjs';
import * as Group from '@/common/group/selectors';
import { stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import { externalLinks } from '@/core/externalLinks/externalLinks';
import { appConstants } from '@/core/server/constants';
import { openWebPrintPage } from '@/feature/home/webPrintPage/actions';
import { openWebPrintPageEpic } from '@/feature/home/webPrintPage/epics';

test('the page reads any letter as it was written, and a refused token opens nothing', () => {
  const open = jest.spyOn(externalLinks, 'openApp').mockResolvedValue(undefined);
  const getLoginToken$ = jest
    .fn()
    .mockReturnValueOnce(throwError(() => new Error('Refused')))
    .mockReturnValue(of({ token: 'once' }));
  const actions = new Subject<any>();
  const services: any = { Group, User, userService: { getLoginToken$ } };
  const store = { getState: () => stateOf('clubClient'), dispatch: jest.fn() };
  openWebPrintPageEpic(actions as any, store as any, services).subscribe();

  const config = { type: 'previewMeal', props: { name: '早餐 ÿ>>?' } } as const;
  actions.next(openWebPrintPage(config));
  expect(open).not.toHaveBeenCalled();
  actions.next(openWebPrintPage(config));
  const [, address, text, rest] = /^(.+)\?config=(.+?)&(.+)$/.exec(open.mock.calls[0][0] ?? '') ?? [];
  expect(address).toBe(`https://harbour.${appConstants.InternalDomainUrl}/app/print/`);
  expect(text).toBe(Buffer.from(JSON.stringify(config)).toString('base64'));
  expect(rest).toBe('logintoken=once&userid=21');
});
