/*
 * Offers a link that dispatches downloadMembershipPdf on each press, the same action as the
 * download option in the classic membership menu. It shows no progress or error itself.
 */
import { useDispatch } from 'react-redux';
import { strings } from '@/core/strings/strings';
import { downloadMembershipPdf } from '@/feature/purchases/membership/actions';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { TEST_ID } from '@/ui/kit/testID/testID';

export const DownloadAgreement = () => {
  const dispatch = useDispatch();
  return (
    <LinkButton
      onPress={() => dispatch(downloadMembershipPdf())}
      testID={TEST_ID.MEMBERSHIP.DOWNLOAD_AGREEMENT}
      text={strings.membership.downloadAgreement}
      textStyle={{ fontSize: 16, fontWeight: 'bold' }}
    />
  );
};
