import { parseArgs } from 'node:util';
import { startSandbox } from './server';

const { values } = parseArgs({
  options: {
    port: { type: 'string', default: '8080' },
    app: { type: 'string', default: 'dist' },
    os: { type: 'string', default: 'ios' },
    clients: { type: 'string' },
  },
});

/** Another one may run already, or another program. */
const startOnFreePort = (port: number): ReturnType<typeof startSandbox> =>
  startSandbox({
    port,
    app: values.app,
    os: values.os as 'ios' | 'android',
    clients: values.clients ? Number(values.clients) : undefined,
  }).catch((error) => {
    if (error.code !== 'EADDRINUSE') throw error;
    return startOnFreePort(port + 1);
  });

startOnFreePort(Number(values.port)).then(
  ({ url, business }) => {
    const accounts = business.accounts.map(({ key, label, email, password }) =>
      [`  ${url}/?enter=${key}`.padEnd(54), label.padEnd(40), `${email} / ${password}`].join('  '),
    );
    console.log(`\nQuillmoor runs at ${url}\n\nEnter as any of the demo accounts:\n${accounts.join('\n')}`);
    console.log(`\nWith the redesigned look, which the whole business has until somebody enters with "&look=classic":`);
    console.log(`  ${url}/?enter=fullClient&look=redesigned\n`);
  },
  (error) => {
    console.error(error.message);
    process.exitCode = 1;
  },
);
