import { journey, closeBrowser } from './journey';
(async () => {
  await journey(async (it) => {
    const { page, sandbox } = it;
    await it.open('owner');
    for (let i = 0; i < 8; i++) {
      await page.waitForTimeout(3000);
      if (i === 2) await page.getByRole('tab', { name: 'Clients' }).click();
      const n: Record<string, number> = {};
      for (const { path } of sandbox.requests) n[path] = (n[path] ?? 0) + 1;
      console.log(i, sandbox.requests.length, JSON.stringify(Object.entries(n).filter(([, c]) => c > 3)));
    }
  }, { clients: 2000 });
  await closeBrowser();
  process.exit();
})();
