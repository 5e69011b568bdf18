import { type ReactNode, type Ref, useCallback, useImperativeHandle, useRef, useState } from 'react';
import { Menu } from '@/ui/sheets/action/Menu';
import type { ActionSheetRequest, ShowActionSheetWithOptions } from '@/ui/sheets/action/types';
import { SheetBase } from '@/ui/sheets/base/SheetBase';
import type { SheetHandle } from '@/ui/sheets/base/types';

export type ActionSheetHandle = { showActionSheetWithOptions: ShowActionSheetWithOptions; close: () => void };

type Answers = { onChoose: (index: number) => void; onCancel?: () => void };

/** The app's option menu, above its children. */
export const ActionSheet = ({ children, ref }: { children: ReactNode; ref: Ref<ActionSheetHandle> }) => {
  const sheet = useRef<SheetHandle>(null);
  const [request, setRequest] = useState<ActionSheetRequest>({ options: [] });
  // The callbacks of the open menu. They are removed as soon as the user has pressed an option or closed the menu. Otherwise a
  // second press, or the end of the closing animation, would count as another choice.
  const answers = useRef<Answers>(undefined);
  const takeAnswers = useCallback(() => {
    const taken = answers.current;
    answers.current = undefined;
    return taken;
  }, []);

  useImperativeHandle(ref, () => ({
    showActionSheetWithOptions(newRequest, onChoose, onCancel) {
      answers.current = { onChoose, onCancel };
      setRequest(newRequest);
      sheet.current?.openSheet();
    },
    close: () => sheet.current?.closeSheet(),
  }));

  const choose = useCallback(
    (index: number) => {
      const taken = takeAnswers();
      // Close this menu first, because the action of the pressed option may open another menu.
      sheet.current?.closeSheet();
      taken?.onChoose(index);
    },
    [takeAnswers],
  );

  return (
    <>
      {children}
      <SheetBase
        ref={sheet}
        accessibilityLabel="Options"
        backgroundColor="transparent"
        onClose={() => takeAnswers()?.onCancel?.()}
        renderContent={() => <Menu choose={choose} request={request} />}
      />
    </>
  );
};
