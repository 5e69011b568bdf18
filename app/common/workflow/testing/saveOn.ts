import { addForm } from '@/common/navigation/unsaved';
import { pressForm } from '@/core/requests/pressedForm';

/** Simulates a press on "Save" in a form on the screen with this key. */
export const saveOn = <Answer>(screen: string, send: () => Answer) => {
  const form = { id: {}, entries: screen, screen, isOverScreens: false, isUnsaved: () => false };
  addForm({ ...form, ask: (goOn) => goOn(), onLeave: () => undefined });
  return pressForm(screen, send);
};
