import { catchError, concat, defer, finalize, from, mergeMap, type Observable, type ObservableInput } from 'rxjs';
import { closeScreen, navigateBack } from '@/common/navigation/actions';
import { headingOf } from '@/common/navigation/headings';
import type { RouteName } from '@/common/navigation/routeNames';
import { findFormScreens } from '@/common/navigation/unsaved';
import { finishSpecificWorkflow } from '@/common/workflow/actions';
import { beginSaving, keepRefused } from '@/common/workflow/saving';
import { getPressedForm } from '@/core/requests/pressedForm';
import { nameLeftForm } from '@/core/server/failures';
import type { Action } from '@/core/store/action';
import type { Services } from '@/core/store/state';

type Way<Value> = {
  /** Is the form saved with this answer? Else it stays as after a refusal, and `next` says why. */
  isSaved?: (value: Value) => boolean;
  /** Where its user is led who is still there, if not to the screen below. */
  lead?: () => Action[];
  /** The screen on which the form was chosen. Once that is saved, nobody comes back to it from elsewhere. */
  chosenOn?: RouteName;
  /** Ends a form that is a part of its screen, which stays. */
  close?: () => Action[];
};

/**
 * Around the request that a form's "Save" leads to, in front of what tells its failure. `next` says what follows from the answer:
 *
 *     mergeMap(({ payload }) =>
 *       noteService.set$(payload.id, payload.edit).pipe(
 *         endForm(services, () => [fetchNotes()]),
 *         catchError(handleServerError(strings.dialogs.errorSave)),
 *       ),
 *     ),
 *
 * - Saved: the form closes, also beneath other screens, and its entries are forgotten. Nothing else moves.
 * - Refused, or without an answer: the entries stay. Whoever has left meanwhile reads which form it was, and finds them in it
 *   the next time.
 * - Until then it can't be saved again, and nobody is asked when they leave it.
 *
 * Where no form was pressed, such as for a switch in a list, only `next` counts. Call it while the action is answered: what asks
 * something first goes on with `forPressedForm`.
 */
export const endForm = <Value>(
  { NavigationService }: Pick<Services, 'NavigationService'>,
  next: (value: Value, isThere: boolean) => ObservableInput<Action>,
  { isSaved = () => true, lead = () => [navigateBack()], chosenOn, close }: Way<Value> = {},
) => {
  const form = getPressedForm();
  const look = (name: string) => {
    const { routes = [], index = 0 } = NavigationService.selectors.getSnapshot() ?? {};
    const screens = findFormScreens(name);
    const place = routes.findLastIndex(({ key }) => screens.includes(key));
    return { routes, screen: routes[place]?.key, below: routes[place - 1], isThere: place >= 0 && place === index };
  };
  const pressed = form === undefined ? undefined : look(form);
  const heading = headingOf(pressed?.screen);
  const choice = chosenOn && pressed?.below?.name === chosenOn ? pressed.below : undefined;

  const closeForm = (name: string, { routes, screen, isThere }: ReturnType<typeof look>): Action[] => {
    const forget = finishSpecificWorkflow(name);
    if (screen !== undefined && close) return [forget, ...close()];
    // Before its screen has slid away, the next one can be open.
    if (isThere) return [...lead(), forget];
    // The choice can be open for somebody else by now.
    const isOver = ({ key, params }: (typeof routes)[number]) =>
      key === screen || (key === choice?.key && params === choice.params);
    const covered = routes.slice(0, -1).filter(isOver);
    return [...covered.map(({ key }) => closeScreen(key)), forget];
  };
  /** Whoever has left the form finds the entries in it the next time. */
  const keep = (name: string, { screen }: ReturnType<typeof look>) => {
    if (screen === undefined) keepRefused(name);
  };

  return (answer$: Observable<Value>): Observable<Action> => {
    if (form === undefined) return answer$.pipe(mergeMap((value) => next(value, false)));
    return defer(() => {
      const end = beginSaving(form);
      return answer$.pipe(
        mergeMap((value, index) => {
          const found = look(form);
          const isEnd = index === 0 && isSaved(value);
          if (index === 0 && !isEnd) keep(form, found);
          return concat(
            from(isEnd ? closeForm(form, found) : []),
            defer(() => {
              end();
              return next(value, found.isThere);
            }),
          );
        }),
        catchError((failure) => {
          const found = look(form);
          keep(form, found);
          throw found.isThere ? failure : nameLeftForm(failure, heading);
        }),
        finalize(end),
      );
    });
  };
};
