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
  /**
   * The result for each client. Missing if no credits were sent, because the trainer must first confirm that they want to add
   * credits again.
   */
  results?: GiftResult[];
  /** Whether some requests got no response and their credits aren't in the client's list yet. */
  isUnconfirmed?: boolean;
  /**
   * When credits were last sent before, in ISO format. If there are `results` too, all clients already have their credits from
   * that time.
   */
  sentBefore?: string;
};

type Giver = {
  giverID: number;
  /** When the form was opened, in ISO format. Stays the same when the form is restored after a kill. */
  formOpened: string;
  /**
   * Set if the trainer wants to add credits although earlier ones may still arrive. Applies to credits that were sent before
   * this time (ISO format).
   */
  knownUntil?: string;
};

/** The type, number and duration of the credits, without the clients. */
type Gift = Omit<SessionCreditGift, 'userIDs'>;

/**
 * Counts the client's credits that could come from this gift. The server doesn't say when credits were added. So compares their
 * expiry date with the one that a gift from this `time` would have. Skips credits with an invoice, because they were bought.
 */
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
 * Adds credits to clients, but not twice by mistake. Works as `pay` does for payments: the client's list of credits shows
 * whether earlier ones have arrived. Until then, the trainer must confirm before credits of the same type are added again. A
 * form that is restored after a kill doesn't add its credits twice.
 */
export const giveOnce = async (
  { userIDs, ...gift }: SessionCreditGift,
  giver: Giver,
  services: Pick<Services, 'SessionTrackingService' | 'persistor'>,
): Promise<Given> => {
  const { SessionTrackingService: service, persistor } = services;
  const notes = notesOf(giver.giverID, persistor);
  const given = JSON.stringify(gift);
  /** `null` if the credits couldn't be loaded. */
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
      // The credits that this form has already added. Credits from an earlier form don't count, because a new form is meant to
      // add new ones, even if they are equal.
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
  // Starts again if another tab has added credits in the meantime, because the trainer must see that first.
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
