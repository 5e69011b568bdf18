import { ListDivider } from '@/ui/list/ListDivider';
import { CloseButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';

/** The header of a redesigned screen that slides in from below. */
export const XolHeaderWithClose = ({ headerTitle }: { headerTitle: string }) => (
  <>
    <Header {...buildHeaderProps({ headerTitle, headerRight: <CloseButton />, headerTitleReplaceable: false })} />
    <ListDivider />
  </>
);
