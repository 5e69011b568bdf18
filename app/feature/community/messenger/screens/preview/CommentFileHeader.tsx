/*
 * Puts a cancel button, a title and a post button into the navigation bar, and leaves all
 * decisions to its callbacks. `isDisabled` affects posting only, so the user can still leave a
 * preview that can't be sent.
 */
import { strings } from '@/core/strings/strings';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { NavbarText, PrimaryText } from '@/ui/navbar/NavbarText';

type Props = { title: string; onNext: () => void; onClose: () => void; isDisabled?: boolean };

const { cancelRegular, post } = strings.navbar;

/** The header of the preview of a file. */
export const CommentFileHeader = ({ title, onNext, onClose, isDisabled }: Props) => (
  <Header
    {...buildHeaderProps({
      headerTitle: title,
      headerLeft: <NavbarText onPress={onClose} text={cancelRegular} />,
      headerRight: <PrimaryText disabled={isDisabled} onPress={onNext} text={post} />,
    })}
  />
);
