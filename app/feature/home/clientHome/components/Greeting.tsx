import { StyleSheet, View } from 'react-native';
import { dayjs } from '@/common/dates/dayjs';
import { useTheme } from '@/common/theme/theme';
import { useClock } from '@/common/today/useClock';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { getAppBarColor, getAppBarTitleColor } from '@/ui/navbar/themeColorGetters';
import { H1, P } from '@/ui/text/Typography';

const { morning, afternoon, evening } = strings.clientDashboard.greetings;
const greet = (hour: number) => {
  if (hour < 12) return morning;
  return hour < 18 ? afternoon : evening;
};

/** Greets the client by name. The background continues the colour of the app bar. */
export const Greeting = () => {
  const theme = useTheme();
  const color = getAppBarTitleColor(theme);
  const name = useAppSelector((state) => User.firstName(User.profile(state)));
  // The home screen can stay open for days. So render again every minute.
  useClock(60_000);
  return (
    <View style={[styles.band, { backgroundColor: getAppBarColor(theme) }]}>
      <P style={{ color }}>{greet(dayjs().hour())}</P>
      <H1 numberOfLines={1} style={{ color }}>
        {name}
      </H1>
    </View>
  );
};

const styles = StyleSheet.create({
  // The negative margin extends the coloured background under the rounded corners of the view below.
  band: { alignItems: 'center', marginBottom: -20, paddingTop: 8, paddingBottom: 40, paddingHorizontal: 16 },
});
