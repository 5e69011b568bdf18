// About: developerTools

import assert from 'node:assert/strict';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import path from 'node:path';
import { after } from 'node:test';
import { closeBrowser, inBrowser, journey, until } from './journey';

after(closeBrowser);

/** Starts a fake development server. It builds a page of one line or fails, and returns the source position of each line. */
const startBuilder = async () => {
  // The keys are whole request URLs with the query, so "/index.ts.bundle?a" has to match the
  // script tag exactly. It has no entry until build is called and answers 404 before that.
  const answers: Record<string, [status: number, type: string, content: string]> = {
    '/': [200, 'text/html', '<head></head><div id="root"></div><script src="/index.ts.bundle?a" defer></script>'],
    '/symbolicate': [
      200,
      'application/json',
      JSON.stringify({ stack: [{ file: path.resolve('app/root/Root.tsx'), lineNumber: 12, methodName: 'Root' }] }),
    ],
  };
  // Replaces the answer of the bundle, so the outcome changes with the page's next request and the
  // server needn't restart. A status of 200 is served as a script, any other as JSON.
  const build = (status: number, content: string) => {
    answers['/index.ts.bundle?a'] = [status, status === 200 ? 'application/javascript' : 'application/json', content];
  };
  const server = createServer(({ url = '' }, response) => {
    const [status, type, content] = answers[url] ?? [404, 'text/plain', ''];
    response.writeHead(status, { 'content-type': type }).end(content);
  }).listen(0);
  // Port 0 lets the system choose a free port, which address() can only tell once the server is
  // listening.
  await new Promise((resolve) => server.once('listening', resolve));
  return { build, app: `http://localhost:${(server.address() as AddressInfo).port}`, close: () => server.close() };
};

inBrowser(
  'a build error appears on the page of the developer, and the page continues after the error has been fixed',
  async () => {
    const { build, app, close } = await startBuilder();
    const message = `SyntaxError: ${path.resolve('app/index.ts')}: Unexpected token (3:1)`;
    build(500, JSON.stringify({ message }));
    await journey(
      async ({ page, open }) => {
        // Collects the messages that the page itself reports to /_mistake, in the order of the
        // requests.
        const told: string[] = [];
        page.on('request', (request) => {
          if (request.url().endsWith('/_mistake')) told.push(request.postDataJSON().message);
        });
        await open();
        const mistake = page.getByRole('alert');
        await until(async () => (await mistake.textContent()) === 'SyntaxError: app/index.ts: Unexpected token (3:1)');
        // The test doesn't reload here: the page has to notice by itself that the build works
        // again.
        build(200, 'throw new Error("no such theme")');
        await until(async () =>
          /^no such theme\s+app\/root\/Root.tsx:12 Root/.test((await mistake.textContent()) ?? ''),
        );

        // Exceptions in a reducer or an epic are only logged. Rejected requests are logged too, but aren't errors of the code.
        build(
          200,
          `console.error(Object.assign(new Error('Request failed'), { isAxiosError: true }));
        console.error(new TypeError('no such day'));`,
        );
        await page.reload();
        await until(async () => /^no such day\s+app\/root\/Root.tsx:12 Root/.test((await mistake.textContent()) ?? ''));
        // "Request failed" was logged between these two, so it would take one of the last two
        // places if it were reported.
        assert.deepEqual(told.slice(-2), ['no such theme', 'no such day']);

        build(200, 'document.getElementById("root").textContent = "Home"');
        await page.reload();
        await page.getByText('Home').waitFor();
        // The alert has to be gone altogether, not merely empty.
        assert.equal(await mistake.count(), 0);
      },
      { app },
    ).finally(close);
  },
);
