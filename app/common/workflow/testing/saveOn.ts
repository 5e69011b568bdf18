import { addForm } from '@/common/navigation/unsaved';
import { pressForm } from '@/core/requests/pressedForm';

/** Does what "Save" does of a form on the screen of that key. */
export const saveOn = <Answer>(screen: string, send: () => Answer) => {
  const form = { id: {}, entries: screen, screen, isOverScreens: false, isUnsaved: () => false };
  addForm({ ...form, ask: (goOn) => goOn(), onLeave: () => undefined });
  return pressForm(screen, send);
};
