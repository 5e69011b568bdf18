import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { externalLinks } from '@/core/externalLinks/externalLinks';
import { appConstants } from '@/core/server/constants';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { LinkText } from '@/ui/buttons/LinkText';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  date: string;
  /** The client's user name in the connected food diary app. */
  username: string;
};

const { clientHint, trainerHint } = strings.mealTrackerStrings.mfpDetails;

/** Says where a user finds the details of a day that the client tracks in the connected food diary app. */
export const MFPDetailsHint = ({ date, username }: Props) => {
  const isTrainer = useAppSelector((state) => User.isTrainer(state));
  if (!isTrainer) return <AnimatedLabel style={styles.text}>{clientHint}</AnimatedLabel>;
  return (
    <AnimatedLabel style={styles.text}>
      <LinkText
        onPress={() => externalLinks.openLink(appConstants.getMFPDiaryLink(username, date))}
        style={styles.link}
        text={trainerHint.linkContent}
      />
      {trainerHint.textContent}
    </AnimatedLabel>
  );
};

const styles = StyleSheet.create({ text: { fontSize: 15, color: colorTable.colors.gray3 }, link: { fontSize: 15 } });
