import { LinkButton } from '@/ui/buttons/LinkButton';

type Props = { text: string; onPress: () => void; bold?: boolean; disabled?: boolean };

/** A button for sheet headers that don't use `SheetHeader`. */
export const SheetHeaderButton = ({ text, onPress, bold = false, disabled = false }: Props) => (
  <LinkButton
    disabled={disabled}
    onPress={onPress}
    text={text}
    textStyle={{ fontSize: 17, fontWeight: bold ? 'bold' : 'normal' }}
  />
);
