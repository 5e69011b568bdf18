/*
 * Embeds the partner's diary chart for one day and hands it the client's credentials. The
 * encrypted token and two IDs come from the store, and if one of them is missing or the token
 * can't be decrypted, nothing is rendered. The page loads first and then reports that it is ready.
 * Only the answer to that message carries the token and the date, so neither is passed in the
 * address.
 */
import { useEffect, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { getFormattedDate, USDateFormat } from '@/common/dates/dateHelpers';
import * as User from '@/common/user/selectors';
import { reach } from '@/core/server/reach';
import { useAppSelector } from '@/core/store/select';
import { fetchMfpUpsellCode } from '@/feature/nutrition/mealTracker/actions/conflicts';
import { decryptMfpToken } from '@/feature/nutrition/mealTracker/components/partner/decryptMfpToken';
import { getMFPUserData } from '@/feature/nutrition/mealTracker/selectors/meals';
import { build } from '@/platform/build/build';
import type { Answer } from '@/platform/webView/types';
import { WebPage } from '@/ui/screen/WebPage';

const page = `${build.diaryOrigin}/widgets/chart?type=diary`;

/**
 * The web page of the connected food diary app for one day, for clients who track their meals there. It fills its container.
 */
export const MFPDiaryWidget = ({ date }: { date: string }) => {
  const dispatch = useDispatch();
  const userType = useAppSelector(User.isClient) ? 'client' : 'trainer';
  const { mfpAccessTokenEncrypted, connectedID, integrationClientID } = useAppSelector(getMFPUserData) ?? {};
  // Decrypts again only when the encrypted token changes, not on each render.
  const token = useMemo(
    () => (mfpAccessTokenEncrypted ? decryptMfpToken(mfpAccessTokenEncrypted, build.diaryKey) : null),
    [mfpAccessTokenEncrypted],
  );
  useEffect(() => {
    dispatch(fetchMfpUpsellCode());
  }, [dispatch]);
  // Stands below the hooks, because React needs the same hooks in the same order on each render.
  if (!token || !connectedID || !integrationClientID) return null;

  const hear = (text: string, answer: Answer) => {
    // Other messages from the page get no answer.
    if (text !== 'diary ready') return;
    answer(
      JSON.stringify({
        partnerName: 'Quillmoor',
        token,
        userId: connectedID,
        clientId: integrationClientID,
        userType,
        startDate: getFormattedDate(date, USDateFormat),
      }),
    );
  };
  // The address is the same for each day, so a new date alone wouldn't reload the page. As `key`,
  // it makes React mount a new page, whose ready message is then answered with the new date.
  return (
    <View style={styles.page}>
      <WebPage key={date} onMessage={hear} uri={reach(page)} />
    </View>
  );
};

// In a scrolling container the page would have no height, so it needs a minimum.
const styles = StyleSheet.create({ page: { flex: 1, overflow: 'hidden', minHeight: 420, borderRadius: 8 } });
