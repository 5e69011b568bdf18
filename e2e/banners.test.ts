// About: inAppBanner, outageBanner

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { getFeatureFlag } from '@/common/group/actions';
import { people } from '@/common/testing/people';
import { EVENT_ACTION } from '@/core/usage/types';
import { inAppBannerPaths } from '@/feature/notifications/inAppBanner/paths';
import { DesignType } from '@/feature/notifications/inAppBanner/types';
import { comeBack } from './comeBack';
import {
  closeBrowser,
  type Journey,
  journey,
  mainWay,
  send,
  skipHints,
  until,
  untilHome,
  untilStored,
} from './journey';

after(closeBrowser);

const STUDIO = 10;

/** Signs in and hides the hints, as for a returning user. */
const enter = async ({ page, open }: Journey, account: keyof typeof people) => {
  await open(account);
  await untilHome(page);
  await skipHints(page, people[account].profile.id);
};
const asked = ({ sandbox }: Journey) =>
  sandbox.requests.filter(({ path }) => path.endsWith(inAppBannerPaths.getActive)).length;
const countPresses = (page: Page) =>
  page.evaluate(
    (event) => (globalThis as any).quillmoorUsage.filter((one: object) => JSON.stringify(one).includes(event)).length,
    EVENT_ACTION.XOL_IN_APP_BANNER_WIDGET_TOUCH,
  );

mainWay("a press on a banner's text or card opens its page, until the business removes the banner", () =>
  journey(async (it) => {
    const { page, sandbox, errors } = it;
    await enter(it, 'fullClient');
    const banner = page.getByText('Open day on Saturday');
    const isOnPage = () => page.frameLocator('iframe').getByText('Doors open at nine').waitFor();
    await page.getByText('See the schedule').click();
    await isOnPage();
    assert.equal(await countPresses(page), 1);
    await page.getByRole('button', { name: 'Back', exact: true }).last().click();
    await banner.click();
    await isOnPage();
    assert.equal(await countPresses(page), 2);

    // The stored banner appears at once, and stays if the request fails.
    sandbox.faults.refuse = { [inAppBannerPaths.getActive]: { status: 500 } };
    await untilStored(page);
    await page.goto(sandbox.url);
    await banner.waitFor();
    sandbox.faults.refuse = {};
    sandbox.business.inAppBanners[STUDIO] = undefined;
    await page.reload();
    await until(() => asked(it) === 3);
    await page.getByText('Things To Do').waitFor();
    await banner.waitFor({ state: 'hidden' });
    assert.deepEqual(
      errors.filter((error) => !error.includes('500')),
      [],
    );
  }),
);

test('a banner with a script as its address opens nothing', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    Object.assign(sandbox.business.inAppBanners[STUDIO] ?? {}, {
      designType: DesignType.Background,
      customUrl: 'javascript:parent.quillmoorStolen=1',
    });
    await enter(it, 'fullClient');
    await page.getByText('Open day on Saturday').click();
    await page.waitForTimeout(500);
    assert.equal(await page.getByText('See the schedule').count(), 0);
    assert.equal(await countPresses(page), 0);
  }));

test("a feature flag enables banners for members of clubs, and the business's settings enable them for other clients", () =>
  journey(async (it) => {
    const { page, sandbox, join } = it;
    const { featureFlags } = sandbox.business;
    featureFlags.enableInAppBanner = false;
    await enter(it, 'clubClient');
    await page.getByText('Got it!').click();
    await page.waitForTimeout(1000);
    assert.equal(asked(it), 0);
    featureFlags.enableInAppBanner = true;
    await send(page, getFeatureFlag());
    await page.getByText('Open day at the club').waitFor();
    await page.getByRole('button', { name: 'Learn more' }).click();
    await page.frameLocator('iframe').getByText('Doors open at nine').waitFor();

    const before = asked(it);
    const { addons } = sandbox.business.groups[STUDIO];
    Object.assign(addons ?? {}, { inAppBanner: { enabled: false } });
    const client = await join('fullClient');
    await client.getByText('Things To Do').waitFor();
    await client.waitForTimeout(1000);
    assert.equal(asked(it), before);
  }));

test("an outage message appears on every home screen, also while the business's server is down", () =>
  journey(async (it) => {
    const { page, sandbox, join } = it;
    await enter(it, 'fullClient');
    const notice = page.getByText('Messages may arrive late today.');
    await page.getByText('Things To Do').waitFor();
    assert.equal(await notice.count(), 0);

    const switchOutage = async (isOn: boolean) => {
      sandbox.business.remoteConfig.outage_banner = String(isOn);
      await comeBack(page);
    };
    sandbox.faults.down = true;
    await switchOutage(true);
    await notice.waitFor();
    sandbox.faults.down = false;
    await (await join('trainer')).getByText('Messages may arrive late today.').waitFor();
    await switchOutage(false);
    await notice.waitFor({ state: 'hidden' });
  }));
