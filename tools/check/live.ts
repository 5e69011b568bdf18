import { navigateTo } from '@/common/navigation/actions';
import { addFile } from '@/core/uploads/actions/uploaderActions';
import { openMessengerThread } from '@/feature/community/messenger/actions/threads';
import { openCustomGoal } from '@/feature/progress/goals/actions';
import { loginSequenceCompleted } from '@/feature/signIn/loginSequence/actions';
import type { SandboxServer } from '../../sandbox/server';
import type { Phone } from './phone';

const CLARA = 11;
const THREAD = 5001;
const MESSAGE = 'I am on my way';
const GOAL = 'Run 10 miles';

/** Changes are gathered for half a second before they are stored, and what is typed may take as long to reach the store. */
const untilStored = (phone: Phone) => phone.rest(1200, 3000);

/** Somebody signs in, has half a form and a message without a connection, and the app ends in each way that phones know. */
export const live = async (phone: Phone, { business, faults }: SandboxServer) => {
  phone.start();
  await phone.type('Email', 'clara@northside.example.com');
  await phone.type('Password', 'demo');
  await phone.press('SIGN IN');
  await phone.sees('Turn off email notifications');
  await untilStored(phone);

  phone.update();
  await phone.sees('Turn off email notifications');
  phone.dispatch(loginSequenceCompleted());
  await phone.sees('Things To Do');
  phone.readHints(CLARA);

  // The phone asks for the camera, and it is allowed.
  phone.dispatch(navigateTo('ScanBarcode'));
  await phone.sees('Hold the barcode of the food inside the frame to scan it.');

  phone.dispatch(openMessengerThread(THREAD));
  await phone.sees('Deal. See you at nine?');
  faults.down = true;
  await phone.type('Type a message', MESSAGE);
  await phone.press('Send');
  phone.dispatch(openCustomGoal(undefined, CLARA));
  await phone.type('Goal', GOAL);
  for (const name of ['waiting.jpg', 'sent.jpg']) phone.photos.add(name);
  phone.dispatch(addFile({ type: 'photo', fileInfo: { uri: 'file:///documents/taken/waiting.jpg' } }));
  await untilStored(phone);

  phone.update();
  await phone.sees(GOAL);
  await phone.until(() => `${phone.photos.names()}` === 'waiting.jpg', 'only the photo that waits for its upload');
  if (phone.os === 'android') {
    await phone.endActivity();
    await phone.sees(GOAL);
  }
  faults.down = false;
  phone.dispatch(openMessengerThread(THREAD));
  await phone.sees(MESSAGE);
  await phone.press('Failed to send. Tap to retry');
  phone.loses = 'messenger/reply';
  await phone.press('Retry');
  const sent = () => business.threads.get(THREAD)?.messages.filter(({ body }) => body === MESSAGE).length;
  await phone.until(sent, 'the message at the server');
  await phone.rest();
  if (sent() !== 1) throw new Error('The message is there twice');
};
