import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { checkUserPermission } from '@/common/user/requests/actions';
import * as User from '@/common/user/selectors';
import { inPlace } from '@/core/requests/inPlace';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { openFilesScreen } from '@/feature/community/messenger/actions/sidePanel';
import { HeaderThreadInfo } from '@/feature/community/messenger/components/header/HeaderThreadInfo';
import { useThreadMenu } from '@/feature/community/messenger/components/header/useThreadMenu';
import { getClientId, isArchived } from '@/feature/community/messenger/selectors/threads';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { navbarImages } from '@/ui/navbar/images';
import { MoreButton } from '@/ui/navbar/MoreButton';
import { NavbarItem } from '@/ui/navbar/NavbarItem';

const texts = strings.messenger;

/** Shows the other users of the thread, and the buttons for what can be done with it. */
export const MessengerThreadHeader = ({ threadId }: { threadId: number }) => {
  const dispatch = useDispatch();
  const isTrainer = useAppSelector(User.isTrainer);
  const isInArchive = useAppSelector(isArchived(threadId));
  const clientId = useAppSelector(getClientId(threadId));
  const { askToArchive, openMenu } = useThreadMenu(threadId);
  useEffect(() => {
    if (clientId !== null) dispatch(inPlace(checkUserPermission(clientId)));
  }, [clientId, dispatch]);
  return (
    <Header
      {...buildHeaderProps({
        headerTitleReplaceable: false,
        headerTitleWide: true,
        headerTitle: <HeaderThreadInfo threadId={threadId} />,
        headerLeft: <BackButton />,
        headerRight: (
          <>
            <NavbarItem
              accessibilityLabel={texts.files}
              icon={navbarImages.info}
              onPress={() => dispatch(openFilesScreen(threadId))}
              style={{ width: 30, height: 30 }}
              testID={TEST_ID.NAV_BAR.INFO}
            />
            {isTrainer && (
              <NavbarItem
                accessibilityLabel={isInArchive ? texts.unarchive : texts.archive}
                icon={isInArchive ? navbarImages.unArchive : navbarImages.archive}
                onPress={askToArchive}
                testID={isInArchive ? TEST_ID.NAV_BAR.UNARCHIVE : TEST_ID.NAV_BAR.ARCHIVE}
              />
            )}
            <MoreButton onPress={openMenu} />
          </>
        ),
      })}
    />
  );
};
