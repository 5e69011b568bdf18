import { useDispatch } from 'react-redux';
import * as Group from '@/common/group/selectors';
import type { ScreenProps } from '@/common/navigation/types';
import { useLoadInFront } from '@/common/navigation/useLoadInFront';
import * as User from '@/common/user/selectors';
import { Status } from '@/core/requests/fetchStatus';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { PaymentScreen } from '@/feature/purchases/paymentInfo/components/PaymentScreen';
import { fetchCreditList } from '@/feature/purchases/sessionCredits/actions';
import { SessionRow } from '@/feature/purchases/sessionCredits/components/SessionRow';
import { groupCredits } from '@/feature/purchases/sessionCredits/credits';
import { getRecentCredits } from '@/feature/purchases/sessionCredits/selectors';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListSection } from '@/ui/list/ListSection';
import { Loadable } from '@/ui/loading/Loadable';
import { TextNullScreen } from '@/ui/nullScreen/TextNullScreen';
import { SectionList } from '@/ui/screen/SectionList';

/** A client's session credits. Trainers also see the ones that are used up or expired. */
export const SessionCredit = ({ route: { params } }: ScreenProps<'SessionCredit'>) => {
  const userID = params?.userID;
  const dispatch = useDispatch();
  const credits = useAppSelector((state) => getRecentCredits(state, userID));
  const isTrainer = useAppSelector(User.isTrainer);
  const fetchStatus = useAppSelector(({ sessionTracking }) => sessionTracking.fetchStatus);
  // Whether the club's system counts the sessions. The app doesn't load credits then.
  const isCountedElsewhere = useAppSelector(Group.isXolReferralEnabled);
  useLoadInFront(
    fetchCreditList,
    userID,
    ({ sessionTracking }) => isCountedElsewhere || sessionTracking.creditsOf === userID,
  );
  return (
    <PaymentScreen title={strings.sessionCredit.title}>
      <Loadable
        data={credits && groupCredits(credits, !isTrainer)}
        empty={<TextNullScreen type={TextNullScreen.Type.SessionCredit} />}
        onRetry={() => dispatch(fetchCreditList(userID))}
        status={isCountedElsewhere ? Status.Success : fetchStatus}
      >
        {(sections) => (
          <SectionList
            ItemSeparatorComponent={ListDivider}
            keyExtractor={({ appointmentTypeID }) => String(appointmentTypeID)}
            renderItem={({ item }) => <SessionRow row={item} />}
            renderSectionHeader={({ section }) => <ListSection title={section.title} />}
            sections={sections}
            stickySectionHeadersEnabled={false}
          />
        )}
      </Loadable>
    </PaymentScreen>
  );
};
