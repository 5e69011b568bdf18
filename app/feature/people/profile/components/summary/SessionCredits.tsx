import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { SectionTitle } from '@/feature/people/profile/components/summary/SectionTitle';
import { showAddSessionCredits } from '@/feature/people/profile/selectors';
import { openSessionCredits } from '@/feature/purchases/sessionCredits/actions';
import { openSendOffer } from '@/feature/purchases/storeProducts/actions';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListItemLink } from '@/ui/list/ListItemLink';

const texts = strings.profile.sessionCredits;

/** The link to a client's session credits, with a button to add some. */
export const SessionCredits = ({ clientID }: { clientID: number }) => {
  const dispatch = useDispatch();
  const canAdd = useAppSelector(showAddSessionCredits);
  const add = () => dispatch(openSendOffer({ from: 'clientProfile', selectedClients: [{ userID: clientID }] }));
  return (
    <>
      <SectionTitle action={canAdd ? { text: texts.add, onPress: add } : undefined} title={texts.title} />
      <ListItemLink onPress={() => dispatch(openSessionCredits(clientID))} title={texts.view} />
      <ListDivider />
    </>
  );
};
