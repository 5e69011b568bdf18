import { concat, mergeMap, type Observable, of } from 'rxjs';
import { answerFailure, checkConnectionBefore, getErrorResponseData } from '@/core/requests/helpers';
import { isRefusal } from '@/core/server/failures';
import type { Action } from '@/core/store/action';
import { strings } from '@/core/strings/strings';
import { getXOLPaymentMethods, showActivityIndicator } from '@/feature/purchases/paymentInfo/actions';

/** What there is to say about a refusal: never nothing. */
export const reasonOf = (failure: unknown, textless: string = strings.genericErrorMessages.contactClub) =>
  getErrorResponseData(failure)?.message || textless;

type Change<Asked> = {
  send: (asked: Asked) => Observable<unknown>;
  done: (asked: Asked) => Action[];
  refused: (failure: unknown, asked: Asked) => Action[];
};

/**
 * Changes something about a member's payment methods, and shows them as the server has them by then. A change whose answer
 * was lost may have been made, so they are loaded then, too.
 */
export const changeMethods = <Asked extends Action>({ send, done, refused }: Change<Asked>) =>
  mergeMap((asked: Asked) =>
    of<Asked>(asked).pipe(
      checkConnectionBefore(() =>
        concat(
          of(showActivityIndicator(true)),
          send(asked).pipe(
            mergeMap(() => [showActivityIndicator(false), getXOLPaymentMethods(), ...done(asked)]),
            answerFailure((failure) => [
              showActivityIndicator(false),
              ...refused(failure, asked),
              ...(isRefusal(failure) ? [] : [getXOLPaymentMethods()]),
            ]),
          ),
        ),
      ),
    ),
  );
