import { journey, closeBrowser } from './journey';
(async () => {
  await journey(async (it) => {
    const { page, sandbox, context } = it;
    page.on('crash', () => console.log('CRASH'));
    page.on('close', () => console.log('CLOSE'));
    context.browser()?.on('disconnected', () => console.log('BROWSER GONE'));
    page.on('console', (m) => console.log(m.text().slice(0, 200)));
    const cdp = await context.newCDPSession(page);
    await cdp.send('Performance.enable');
    await it.open('owner');
    for (let i = 0; i < 40; i++) {
      await new Promise((r) => setTimeout(r, 300));
      const { metrics } = await Promise.race([cdp.send('Performance.getMetrics'), new Promise<any>((r) => setTimeout(() => r({ metrics: [] }), 500))]);
      const of = (n: string) => Math.round(metrics.find((m: any) => m.name === n)?.value / (n.startsWith('JSHeap') ? 1e6 : 1));
      console.log(i, sandbox.requests.length, of('JSHeapUsedSize'), of('Nodes'), of('TaskDuration'));
    }
  }, { clients: 2000 }).catch((e) => console.log(String(e).slice(0, 300)));
  await closeBrowser();
  process.exit();
})();
