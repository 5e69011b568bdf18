import { catchError, forkJoin, from, map, mergeMap, type Observable, of } from 'rxjs';
import { traceFailure } from '@/core/requests/helpers';
import { isRefusal } from '@/core/server/isRefusal';
import { type Noted, notesOf, type PaymentNote } from '@/feature/purchases/payments/notes';
import type { SessionTrackingService } from '@/feature/purchases/sessionCredits/service';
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
  /** When the credits were sent before, in ISO form. With results, all had them from then. */
  sentBefore?: string;
};

type Client = {
  userID: number;
  /** Nothing when they couldn't be read. Then nothing is sent. */
  credits: SessionCredit[] | null;
  last: PaymentNote | null;
  /** The credits that were sent before are there. */
  hasGot: boolean;
};

/**
 * Gives credits as `pay` takes payments: each client's are noted on the device before they are sent, and only an answer
 * settles that. Until then whoever gives that type again learns that the client has them, or is asked.
 */
export const giveOnce = (
  { userIDs, ...gift }: SessionCreditGift,
  giver: number,
  service: SessionTrackingService,
  isOnceMore = false,
): Observable<Given> => {
  const notes = notesOf(giver);
  const subjectOf = (userID: number) => `sessionCredits:${userID}:${gift.appointmentTypeID}`;
  /** Bought ones have an invoice. The client may have booked with some by now, so their number tells nothing. */
  const idsOf = (credits: SessionCredit[]) =>
    credits
      .filter(({ appointmentTypeID, invoiceID }) => appointmentTypeID === gift.appointmentTypeID && !invoiceID)
      .map(({ sessionCreditID }) => sessionCreditID);
  const isGiven = (credits: SessionCredit[], { before: [known] }: PaymentNote) => {
    const ids: number[] | null = typeof known === 'string' ? JSON.parse(known) : null;
    return ids !== null && idsOf(credits).some((id) => !ids.includes(id));
  };

  const read$ = (userID: number): Observable<Client> =>
    forkJoin([notes.read(subjectOf(userID)), service.getCreditList(userID)]).pipe(
      map(([last, credits]) => ({ userID, credits, last, hasGot: last !== null && isGiven(credits, last) })),
      catchError((failure) => {
        traceFailure(failure);
        return of({ userID, credits: null, last: null, hasGot: false });
      }),
    );

  const send$ = ({ userID, credits }: Client, note?: Noted): Observable<GiftResult | null> => {
    const given: GiftResult = { status: Success, userID };
    const refused: GiftResult = { status: Fail, userID };
    if (!note) return of(credits ? given : refused);
    return service.giftSessionCredit$({ ...gift, userID }, note).pipe(
      map(() => given),
      catchError((failure) => {
        traceFailure(failure);
        if (isRefusal(failure)) return of(refused);
        return service.getCreditList(userID).pipe(
          map((now) => (isGiven(now, note) ? given : null)),
          catchError(() => of(null)),
        );
      }),
    );
  };

  const putBack = ({ userID, last }: Client) =>
    last ? notes.write(subjectOf(userID), last) : notes.remove(subjectOf(userID));
  /** One after the other: each writing looks through the other notes. Nothing when another tab gives them at this moment. */
  const noteAll = async (clients: Client[]) => {
    const written = new Map<number, Noted>();
    for (const { userID, credits, last, hasGot } of clients) {
      if (!credits || hasGot) continue;
      const subject = subjectOf(userID);
      const note = { amount: 0, time: new Date().toISOString(), before: [JSON.stringify(idsOf(credits))] };
      const noted = await notes.begin({ subject }, note, last ? [{ subject, note: last }] : []);
      if (!noted) {
        for (const client of clients) if (written.has(client.userID)) await putBack(client);
        return null;
      }
      written.set(userID, noted);
    }
    return written;
  };
  const settleAll = async (clients: Client[], answers: (GiftResult | null)[]) => {
    const isUnconfirmed = answers.includes(null);
    for (const [index, client] of clients.entries()) {
      const status = answers[index]?.status;
      if (!client.credits || !status) continue;
      // Whoever has theirs stays noted until all are settled, so that the next try passes them over.
      if (status === Success && isUnconfirmed) continue;
      // What was sent before the refused ones may still come.
      if (status === Fail) await putBack(client);
      else await notes.remove(subjectOf(client.userID));
    }
  };

  return forkJoin(userIDs.map(read$)).pipe(
    mergeMap((clients): Observable<Given> => {
      const sentBefore = clients.find(({ last }) => last)?.last?.time;
      const haveAll = clients.every(({ hasGot }) => hasGot);
      if (sentBefore && !haveAll && !isOnceMore) return of({ sentBefore });
      return from(noteAll(clients)).pipe(
        mergeMap((written): Observable<Given> => {
          if (!written) return of({ sentBefore: new Date().toISOString() });
          return forkJoin(clients.map((client) => send$(client, written.get(client.userID)))).pipe(
            mergeMap(async (answers) => {
              await settleAll(clients, answers).catch(traceFailure);
              return {
                results: answers.filter((one) => one !== null),
                isUnconfirmed: answers.includes(null),
                sentBefore: haveAll ? sentBefore : undefined,
              };
            }),
          );
        }),
      );
    }),
  );
};
