import { useRef } from 'react';
import { strings } from '@/core/strings/strings';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { NavbarText, PrimaryText } from '@/ui/navbar/NavbarText';

type Props = { title: string; onNext: () => void; onClose: () => void; isDisabled?: boolean };

const { cancelRegular, post } = strings.navbar;

/** Above what is about to be sent. A second press sends nothing more: the screen is on its way out by then. */
export const CommentFileHeader = ({ title, onNext, onClose, isDisabled }: Props) => {
  const isSent = useRef(false);
  const send = () => {
    if (isSent.current) return;
    isSent.current = true;
    onNext();
  };
  return (
    <Header
      {...buildHeaderProps({
        headerTitle: title,
        headerLeft: <NavbarText onPress={onClose} text={cancelRegular} />,
        headerRight: <PrimaryText disabled={isDisabled} onPress={send} text={post} />,
      })}
    />
  );
};
