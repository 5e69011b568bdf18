import { concat, mergeMap, type Observable, of } from 'rxjs';
import { endForm } from '@/common/workflow/endForm';
import { answerFailure, checkConnectionBefore, getErrorResponseData } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { getXOLPaymentMethods, showActivityIndicator } from '@/feature/purchases/paymentInfo/actions';

/** The reason of a refusal: the server's message, or `textless` if there is none. */
export const reasonOf = (failure: unknown, textless: string = strings.genericErrorMessages.contactClub) =>
  getErrorResponseData(failure)?.message || textless;

type Change<Asked> = {
  send: (asked: Asked) => Observable<unknown>;
  done: (asked: Asked) => Action[];
  refused: (failure: unknown, asked: Asked) => Action[];
};

/**
 * Changes a member's payment methods and then reloads them. Reloads after a refusal too, because another phone may have changed
 * them.
 */
export const changeMethods = <Asked extends Action>(
  services: Pick<Services, 'NavigationService'>,
  { send, done, refused }: Change<Asked>,
) =>
  mergeMap((asked: Asked) =>
    of<Asked>(asked).pipe(
      checkConnectionBefore(() =>
        concat(
          of(showActivityIndicator(true)),
          send(asked).pipe(
            endForm(services, () => done(asked)),
            answerFailure((failure) => refused(failure, asked)),
          ),
          of(showActivityIndicator(false), getXOLPaymentMethods()),
        ),
      ),
    ),
  );
