/*
 * Reads the command line options, starts three servers one after another, and prints a sign-in
 * link to each of them for every demo account. The first server uses the given options, and the
 * other two receive it as `phoneOf`, so it has to be running before they start.
 */
import { parseArgs } from 'node:util';
import { phones } from './phonePage';
import { type SandboxOptions, startSandbox } from './server';

const { values } = parseArgs({
  options: {
    port: { type: 'string', default: '8080' },
    app: { type: 'string', default: 'dist' },
    os: { type: 'string', default: 'ios' },
    clients: { type: 'string' },
  },
});

/** Starts the sandbox on the next free port, because the first one may be in use. */
const startOnFreePort = (port: number, options: SandboxOptions): ReturnType<typeof startSandbox> =>
  startSandbox({ ...options, port }).catch((error) => {
    if (error.code !== 'EADDRINUSE') throw error;
    return startOnFreePort(port + 1, options);
  });

const start = async () => {
  const port = Number(values.port);
  const sandbox = await startOnFreePort(port, {
    app: values.app,
    os: values.os as 'ios' | 'android',
    clients: values.clients ? Number(values.clients) : undefined,
  });
  // The search begins at the requested port plus 1, even if the first server had to move. If 8080
  // is in use, the servers get 8081, 8082 and 8083, provided that those are free.
  const android = await startOnFreePort(port + 1, { app: 'dist-android', os: 'android', phoneOf: sandbox });
  const ios = await startOnFreePort(port + 2, { app: 'dist-ios', os: 'ios', phoneOf: sandbox });

  const urls = [sandbox.url, android.url, ios.url];
  // Pads each text to 46 characters, so that the links line up under their headings.
  const list = (texts: string[]) => `  ${texts.map((text) => text.padEnd(46)).join('')}`.trimEnd();
  const accounts = sandbox.business.accounts.map(
    ({ key, label, email, password }) =>
      `  ${label}: ${email} / ${password}\n${list(urls.map((url) => `${url}/?enter=${key}`))}\n`,
  );
  console.log(`\nQuillmoor runs at ${sandbox.url}\n\nEnter as any of the demo accounts:\n`);
  console.log(list(['In the browser', `On an ${phones.android}`, `On an ${phones.ios}`]));
  console.log(`\n${accounts.join('\n')}`);
  console.log(`With the redesigned look, which the whole business has until somebody enters with "&look=classic":`);
  console.log(`  ${sandbox.url}/?enter=fullClient&look=redesigned\n`);
};

start().catch((error) => {
  console.error(error.message);
  process.exitCode = 1;
});
