import { journey, closeBrowser } from '/work/main/e2e/journey';
import { people } from '/work/main/app/common/testing/people';
import { notificationsOf } from '/work/main/sandbox/seed/notificationCenter';
async function main(){
await journey(async (it) => {
  const { page, sandbox } = it;
  const list = notificationsOf(sandbox.business, people.fullClient.profile.id);
  const sample = list[0];
  for (let i = 0; i < 400; i++) list.push({ ...sample, id: 90000 + i, message: `More ${i}` } as any);
  const cdp = await it.context.newCDPSession(page);
  await it.open('fullClient');
  await page.getByRole('button', { name: 'Notifications' }).first().waitFor();
  await cdp.send('Emulation.setCPUThrottlingRate', { rate: 12 });
  await page.getByRole('button', { name: 'Notifications' }).filter({visible:true}).first().click();
  await page.waitForTimeout(20000);
  console.log('asked', sandbox.requests.filter(({ path }) => path.endsWith('userNotification/getList')).map(({ body }: any) => body.start));
  await page.screenshot({ path: '/tmp/pg/n.png' });
});
await journey(async (it) => {
  const { page, sandbox } = it;
  await page.goto(`${sandbox.url}/?catalogue=list`);
  const entry = page.getByTestId('catalogue/A list that is loaded by pages');
  await entry.scrollIntoViewIfNeeded();
  await entry.getByText('Day 2', { exact: true }).hover();
  for (let n = 0; n < 40 && !(await entry.getByText('Try again').count()); n++) { await page.mouse.wheel(0, 3000); await page.waitForTimeout(200); if (n === 2) await page.screenshot({ path: '/tmp/pg/c1.png' }); }
  await page.mouse.wheel(0, 3000); await page.waitForTimeout(400);
  await page.screenshot({ path: '/tmp/pg/c2.png' });
  await entry.getByText('Try again').click();
  await page.waitForTimeout(300);
  await page.screenshot({ path: '/tmp/pg/c3.png' });
});
await closeBrowser();
}
main();
