import { screen } from '@testing-library/react-native';
import { dayjs } from '@/common/dates/dayjs';
import { InfoBanner } from '@/feature/community/challenges/components/InfoBanner';
import { About } from '@/feature/community/challenges/screens/rules/About';
import { type ChallengeRecord, ChallengeStatus } from '@/feature/community/challenges/types';
import { renderIn } from '@/ui/kit/testing/renderIn';

const utc = (days: number) =>
  dayjs().startOf('day').add(days, 'day').add(12, 'hour').utc().format('YYYY-MM-DD HH:mm:ss');

test.each([
  [0, 'Last day'],
  [1, '1 day left'],
  [11, '11 days left'],
  [20, '2 weeks left'],
])('with %d days to go, both tabs of a challenge show "%s"', (days, text) => {
  const challenge = {
    challengeId: 7,
    challengeStatus: ChallengeStatus.inProgress,
    startDate: utc(-3),
    endDate: utc(days),
  } as unknown as ChallengeRecord;
  const slices: object = { groupChallenges: { details: { 7: challenge } } };
  renderIn(
    <>
      <InfoBanner challenge={7} position="top" />
      <About {...challenge} />
    </>,
    { slices },
  );
  expect(screen.getAllByText(text)).toHaveLength(2);
});
