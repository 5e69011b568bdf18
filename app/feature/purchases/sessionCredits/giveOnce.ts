import { EmptyError, firstValueFrom } from 'rxjs';
import { dayjs } from '@/common/dates/dayjs';
import { traceFailure } from '@/core/requests/helpers';
import { forPressedForm } from '@/core/requests/pressedForm';
import { isRefusal } from '@/core/server/failures';
import type { Services } from '@/core/store/state';
import { type Note, type Noted, notesOf } from '@/feature/purchases/payments/notes';
import {
  BULK_ACTION_STATUS,
  type GiftResult,
  type SessionCredit,
  type SessionCreditGift,
} from '@/feature/purchases/sessionCredits/types';

const { Success, Fail } = BULK_ACTION_STATUS;

type Given = {
  /** Without them nothing was sent: the trainer has to say whether they want to give once more. */
  results?: GiftResult[];
  /** No answer came for some, and their credits aren't there as yet. */
  isUnconfirmed?: boolean;
  /** When credits were last sent before, in ISO form. With results, all had them from then. */
  sentBefore?: string;
};

type Giver = {
  giverID: number;
  /** In ISO form. A form that comes back after a kill is as old as before. */
  formOpened: string;
  /** They have been told that credits which they sent until then may still come. In ISO form. */
  knownUntil?: string;
};

/** So many of one type, and how long they last. */
type Gift = Omit<SessionCreditGift, 'userIDs'>;

/** Credits don't say when they were given, but when they end. Bought ones have an invoice. */
const countSuch = (credits: SessionCredit[], gift: Gift, time: string) => {
  const end = gift.expireDuration ? dayjs(time).add(gift.expireDuration, gift.expireDurationType) : null;
  return credits.filter(
    ({ appointmentTypeID, amount, expires, invoiceID }) =>
      appointmentTypeID === gift.appointmentTypeID &&
      amount === gift.sessionCount &&
      !invoiceID &&
      (end && expires ? Math.abs(end.diff(dayjs.utc(expires), 'hour')) <= 24 : !end && !expires),
  ).length;
};

/**
 * Gives credits as `pay` takes payments: what a client has says whether they have arrived. Until then the trainer is asked
 * before they give that type again. A form that comes back after its answer gives nothing.
 */
export const giveOnce = async (
  { userIDs, ...gift }: SessionCreditGift,
  giver: Giver,
  services: Pick<Services, 'SessionTrackingService' | 'persistor'>,
): Promise<Given> => {
  const { SessionTrackingService: service, persistor } = services;
  const notes = notesOf(giver.giverID, persistor);
  const given = JSON.stringify(gift);
  /** Nothing when they couldn't be read. */
  const read = async (userID: number) => {
    try {
      return await firstValueFrom(service.getCreditList(userID));
    } catch (failure) {
      // The trainer has signed out.
      if (failure instanceof EmptyError) throw failure;
      traceFailure(failure);
      return null;
    }
  };
  const hasArrived = (credits: SessionCredit[] | null, { gift: sent = '', time, until }: Note) =>
    until === null || countSuch(credits ?? [], JSON.parse(sent), time) === until;
  const send = forPressedForm(async (userID: number, note: Noted) => {
    try {
      await firstValueFrom(service.giftSessionCredit$({ ...gift, userID }, note));
      return Success;
    } catch (failure) {
      if (failure instanceof EmptyError) throw failure;
      traceFailure(failure);
      if (isRefusal(failure)) return Fail;
      return hasArrived(await read(userID), note) ? Success : null;
    }
  });

  const known = await notes.read();
  const clients = await Promise.all(
    userIDs.map(async (userID) => {
      const subject = `credits ${userID} ${gift.appointmentTypeID}`;
      const credits = await read(userID);
      const own = known.open.filter(({ subjects }) => subjects.includes(subject));
      const there = own.filter((note) => hasArrived(credits, note));
      // A new form is a new wish.
      const had = there.find((note) => note.gift === given && note.time > giver.formOpened);
      const open = own.findLast((note) => note !== had && note.until !== null);
      return { userID, subject, credits, had, open, arrived: had ?? there.find(({ until }) => until !== null) };
    }),
  );
  const sentBefore = clients
    .flatMap(({ had, open }) => (open ?? had)?.time ?? [])
    .sort()
    .at(-1);
  const lacking = clients.filter(({ credits, had }) => credits && !had);
  const { knownUntil = '' } = giver;
  const arrived = clients.flatMap((client) => client.arrived ?? []);
  if (lacking.some(({ open }) => open && open.time > knownUntil)) {
    await notes.arrive(arrived, true);
    return { sentBefore };
  }

  const time = new Date().toISOString();
  const sending = lacking.map(({ subject, credits }) => {
    const until = countSuch(credits ?? [], gift, time) + 1;
    return { subjects: [`${subject} ${given}`, subject], adds: 1, until, amount: 0, gift: given };
  });
  const written = sending.length ? await notes.begin(sending, known) : [];
  // Another tab has given some meanwhile, of which the trainer hasn't read yet.
  if (!written) return giveOnce({ userIDs, ...gift }, giver, services);
  const answers = await Promise.all(lacking.map(({ userID }, index) => send(userID, written[index])));

  const answeredWith = (status: GiftResult['status']) => written.filter((_, index) => answers[index] === status);
  await notes.remove(answeredWith(Fail));
  await notes.arrive([...answeredWith(Success), ...arrived], true);

  const statusOf = (client: (typeof clients)[number]) => {
    if (client.had) return Success;
    return client.credits ? answers[lacking.indexOf(client)] : Fail;
  };
  const results = clients.map((client) => ({ userID: client.userID, status: statusOf(client) }));
  return {
    results: results.filter((one): one is GiftResult => one.status !== null),
    isUnconfirmed: answers.includes(null),
    sentBefore: lacking.length || clients.some(({ credits }) => !credits) ? undefined : sentBefore,
  };
};
