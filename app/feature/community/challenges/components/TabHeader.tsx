import type { ReactNode } from 'react';
import { useAppSelector } from '@/core/store/select';
import { getChallengeDetails, getChallengeListItem } from '@/feature/community/challenges/selectors';
import { BackButton } from '@/ui/navbar/BackButton';
import { Header } from '@/ui/navbar/Header';

type Props = { challenge: number; rightItem?: ReactNode };

/** The header of each tab of a challenge. */
export const TabHeader = ({ challenge, rightItem }: Props) => {
  const details = useAppSelector(getChallengeDetails(challenge));
  const listed = useAppSelector(getChallengeListItem(challenge));
  return (
    <Header
      headerLeft={<BackButton />}
      headerRight={rightItem}
      headerTitle={(details ?? listed)?.challengeName}
      headerTitleWide
    />
  );
};
