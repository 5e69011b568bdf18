import { useState } from 'react';
import { PickerTitle, TargetField } from '@/ui/pickers/target/TargetField';
import { TargetHint } from '@/ui/pickers/target/TargetHint';

const title = 'Type in a target';

type Props = {
  text?: string;
  update: (text: string) => void;
  withHint?: boolean;
};

export const TargetTextInput = ({ text: initial = '', update, withHint = false }: Props) => {
  const [text, setText] = useState(initial);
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
