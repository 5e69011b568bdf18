/** Starts one phone's bundle, and has it used: `runPhone.ts ios fullClient classic` opens each screen, `runPhone.ts ios` lives. */
import vm from 'node:vm';
import { builtFor, readBundle } from '../../phone/app';
import { startSandbox } from '../../sandbox/server';
import { live } from './live';
import { Phone } from './phone';
import { visitScreens } from './screens';

const [os, account, look] = process.argv.slice(2) as [Phone['os'], string?, string?];

const run = async () => {
  const sandbox = await startSandbox({ app: builtFor(os) });
  const phone = new Phone(os, new vm.Script(readBundle(os), { filename: `${os}.js` }), sandbox);
  const using = account && look ? visitScreens(phone, sandbox, account, look) : live(phone, sandbox);
  await using.catch(({ message }) => phone.faults.push(message));
  phone.close();
  return phone.faults;
};

run().then((faults) => {
  console.log(faults.join('\n'));
  // What the app still waits for must not hold this up.
  process.exit(faults.length ? 1 : 0);
});
