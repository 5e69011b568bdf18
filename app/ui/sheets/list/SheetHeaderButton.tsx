import { LinkButton } from '@/ui/buttons/LinkButton';

type Props = { text: string; onPress: () => void; bold?: boolean; disabled?: boolean };

/** For sheet headers that are put together by hand. */
export const SheetHeaderButton = ({ text, onPress, bold = false, disabled = false }: Props) => (
  <LinkButton
    disabled={disabled}
    onPress={onPress}
    text={text}
    textStyle={{ fontSize: 17, fontWeight: bold ? 'bold' : 'normal' }}
  />
);
