import { from, NEVER } from 'rxjs';
import { stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import type { Action } from '@/core/store/action';
import { customLinksToggleDownloading, getCustomLinks, saveCustomLinks } from '@/feature/home/customLinks/actions';
import { customLinksEpics } from '@/feature/home/customLinks/epics';
import { customLinksReducer } from '@/feature/home/customLinks/reducer';
import { type CustomLink, WidgetLocation } from '@/feature/home/customLinks/types';

test('reloading links that are already shown displays no loading indicator', () => {
  const load = (...links: CustomLink[]) => {
    const customLinks = customLinksReducer(undefined, saveCustomLinks({ customLinks: links, sectionTitle: '' }));
    const store = { getState: () => stateOf('fullClient', { customLinks }), dispatch: jest.fn() };
    const services: any = { User, customLinksService: { getCustomLinks$: () => NEVER } };
    const asked = Object.values(WidgetLocation).map((location) => getCustomLinks(location));
    const said: Action[] = [];
    customLinksEpics(from(asked) as any, store, services).subscribe((action) => said.push(action));
    return said;
  };
  expect(load({ type: 'Link' })).toEqual([]);
  expect(load()).toContainEqual(customLinksToggleDownloading(true));
});
