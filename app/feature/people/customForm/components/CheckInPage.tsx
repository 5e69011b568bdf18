import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import * as Group from '@/common/group/selectors';
import { useTheme } from '@/common/theme/theme';
import { showInfo } from '@/core/requests/actions';
import { reach } from '@/core/server/reach';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { getFormsCheckInLink } from '@/feature/people/customForm/getFormsCheckInLink';
import { readPageMessage } from '@/feature/people/customForm/pageMessages';
import { shouldDisplayCustomFormInDevFeature } from '@/feature/people/customForm/selectors';
import type { CustomFormAnswer, DailyCustomForm } from '@/feature/people/customForm/types';
import type { Answer, WebPage as Page } from '@/platform/webView/types';
import { Foot } from '@/ui/screen/Foot';
import { ScrollView } from '@/ui/screen/ScrollView';
import { WebPage } from '@/ui/screen/WebPage';

const { error, errorTryAgain } = strings.dialogs;
/** The height of the page until the page reports its own. */
const FIRST_HEIGHT = 400;

type Props = Pick<Page, 'entries' | 'onInput'> & {
  form: DailyCustomForm;
  /** Without this callback the answers are read-only. */
  onSubmit?: (answers: CustomFormAnswer[]) => void;
  /** Drawn above a read-only page, and scrolled with it. */
  children?: ReactNode;
};

/**
 * Shows a check-in form as a page of the business's web site. All forms have the same URL, so the page receives its
 * form in a message. A completed form includes its answers.
 */
export const CheckInPage = ({ form, onSubmit, children, ...page }: Props) => {
  const dispatch = useDispatch();
  const { accentColor: themeColor } = useTheme();
  const subdomain = useAppSelector(Group.groupSubdomain) ?? '';
  const inDevFeature = useAppSelector(shouldDisplayCustomFormInDevFeature);
  const [height, setHeight] = useState(FIRST_HEIGHT);

  const hear = (text: string, answer: Answer) => {
    const message = readPageMessage(text);
    if (message?.type === 'iframeHeight') {
      setHeight(Math.ceil(message.height));
      answer(JSON.stringify({ type: 'dailyCustomForm', dailyCustomForm: form }));
    }
    if (message?.type !== 'formSubmitted' || !onSubmit) return;
    if (message.answers) onSubmit(message.answers);
    else dispatch(showInfo(error, errorTryAgain));
  };
  const uri = reach(getFormsCheckInLink(subdomain, { inDevFeature, themeColor }));
  const shown = <WebPage {...page} onMessage={hear} uri={uri} />;
  // A page with input fields must scroll by itself. Otherwise it can't move the focused field above the keyboard.
  if (onSubmit) return <Foot style={styles.whole}>{shown}</Foot>;
  return (
    <ScrollView>
      {children}
      <View style={[styles.page, { height }]}>{shown}</View>
    </ScrollView>
  );
};

const styles = StyleSheet.create({ whole: { flex: 1 }, page: { width: '100%' } });
