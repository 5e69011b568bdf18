import { useCallback, useState } from 'react';
import { useDispatch } from 'react-redux';
import { useNoSwipe } from '@/common/navigation/useNoSwipe';
import { useSaving } from '@/common/workflow/saving';
import { useWorkflow } from '@/common/workflow/useWorkflow';
import { submitCustomForm } from '@/feature/people/customForm/actions';
import { CheckInPage } from '@/feature/people/customForm/components/CheckInPage';
import type { CustomFormAnswer, DailyCustomForm } from '@/feature/people/customForm/types';
import { useUnsaved } from '@/ui/form/useUnsaved';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';

type Props = { id: string; date: string; form: DailyCustomForm };
/** The entries in the page's fields. `undefined` in a browser, which can't read them. */
type Held = { entries?: string };
const nothing: Held = {};

/**
 * The check-in page for the client who fills in the form. The entries are restored after a kill of the app, for example while
 * the camera was open.
 */
export const OpenCheckInPage = ({ id, date, form }: Props) => {
  const dispatch = useDispatch();
  const [{ entries }, hold, key] = useWorkflow('checkIn', id, nothing);
  const [isSaving, press] = useSaving(key);
  const [isEntered, setEntered] = useState(entries !== undefined);
  useUnsaved(() => isEntered, { entries: key });
  useNoSwipe(isEntered);

  const keep = useCallback(
    (entered?: string) => {
      setEntered(true);
      if (entered) hold({ entries: entered });
    },
    [hold],
  );
  const submit = (answers: CustomFormAnswer[]) =>
    press(() => dispatch(submitCustomForm({ dailyCustomFormID: id, answers, formDate: date })));
  return (
    <>
      <CheckInPage entries={entries} form={form} onInput={keep} onSubmit={submit} />
      <FullScreenLoader inProgress={isSaving} />
    </>
  );
};
