import { catchError, concat, defer, finalize, from, mergeMap, type Observable, type ObservableInput } from 'rxjs';
import { closeScreen, navigateBack } from '@/common/navigation/actions';
import { headingOf } from '@/common/navigation/headings';
import type { RouteName } from '@/common/navigation/routeNames';
import { findFormScreens } from '@/common/navigation/unsaved';
import { finishSpecificWorkflow } from '@/common/workflow/actions';
import { beginSaving, keepEntries } from '@/common/workflow/saving';
import { getPressedForm } from '@/core/requests/pressedForm';
import { nameLeftForm } from '@/core/server/failures';
import type { Action } from '@/core/store/action';
import type { Services } from '@/core/store/state';

type Way<Value> = {
  /**
   * Returns whether the response means that the form is saved. If not, the form stays open as after a failure, and `next` must
   * say why.
   */
  isSaved?: (value: Value) => boolean;
  /** The actions that close the form if it is still in front. By default the user goes back. */
  lead?: () => Action[];
  /**
   * The screen from which the user opened this form. If other screens are in front of the form when it has been saved,
   * this screen closes together with the form.
   */
  chosenOn?: RouteName;
  /** For a form whose screen must stay open after saving: the actions that end only the form. */
  close?: () => Action[];
};

/**
 * Ends a form after the response to its "Save". Put it behind the request, before the operators that handle errors. `next`
 * returns the actions that follow a successful response:
 *
 *     mergeMap(({ payload }) =>
 *       noteService.set$(payload.id, payload.edit).pipe(
 *         endForm(services, () => [fetchNotes()]),
 *         catchError(handleServerError(strings.dialogs.errorSave)),
 *         ifConnected,
 *       ),
 *     ),
 *
 * - Saved: closes the form, also if other screens are open above it, and deletes its entries. Other screens stay open.
 * - Rejected or no response: keeps the entries. If the user has left the form, the error message names it, and the entries are
 *   there when the form is opened again.
 * - While the form is being saved, it can't be saved again, and leaving it doesn't ask about unsaved changes.
 *
 * If no form was pressed, such as for a switch in a list, only `next` has an effect. Call `endForm` synchronously while the
 * epic handles the action. An epic that first asks the user must continue with `forPressedForm`.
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
    // Delete the entries after closing the screen: the next form may open before the transition has ended.
    if (isThere) return [...lead(), forget];
    // The screen where the form was chosen may now be open for another client or item. Then it must stay open.
    const isOver = ({ key, params }: (typeof routes)[number]) =>
      key === screen || (key === choice?.key && params === choice.params);
    const covered = routes.slice(0, -1).filter(isOver);
    return [...covered.map(({ key }) => closeScreen(key)), forget];
  };
  /** Keeps the entries of a form that the user has left, so that they are there when the form is opened again. */
  const keep = (name: string, { screen }: ReturnType<typeof look>) => {
    if (screen === undefined) keepEntries(name);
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
