import { useState } from 'react';
import { useUnsaved } from '@/ui/form/useUnsaved';
import { PickerTitle, TargetField } from '@/ui/pickers/target/TargetField';
import { TargetHint } from '@/ui/pickers/target/TargetHint';

const title = 'Type in a target';

type Props = {
  text?: string;
  update: (text: string) => void;
  withHint?: boolean;
};

export const TargetTextInput = ({ text: given = '', update, withHint = false }: Props) => {
  // The parent may change the prop with every letter that is typed.
  const [initial] = useState(given);
  const [text, setText] = useState(initial);
  useUnsaved(() => text !== initial);
  const change = (typed: string) => {
    setText(typed);
    update(typed.trim());
  };
  return (
    <>
      <PickerTitle>{title}</PickerTitle>
      <TargetField autoFocus isText label={title} maxLength={40} onChangeText={change} value={text} width={400} />
      {withHint && <TargetHint text={text} />}
    </>
  );
};
