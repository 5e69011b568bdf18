import { useDispatch } from 'react-redux';
import { strings } from '@/core/strings/strings';
import { reportMessage } from '@/feature/community/messenger/actions/sending';
import { type MessageId, ReportReason } from '@/feature/community/messenger/types';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

const texts = strings.messenger.reportMessage;
const reasons: [text: string, reason: ReportReason][] = [
  [texts.spamOption, ReportReason.Spam],
  [texts.nudityOption, ReportReason.Nudity],
  [texts.dontLikeOption, ReportReason.Other],
  [texts.hateOption, ReportReason.HateSpeech],
  [texts.violanceOption, ReportReason.Violence],
  [texts.bullingOption, ReportReason.Bullying],
  [texts.falseInfoOption, ReportReason.FalseInformation],
];

/** Asks for the reason why the user reports a message. */
export const useReportActionSheet = (messageId: MessageId) => {
  const dispatch = useDispatch();
  const options = reasons.map(([option, reason]) => ({
    option,
    action: () => dispatch(reportMessage(messageId, reason)),
  }));
  return buildActionSheet([...options, { option: strings.moreMenu.cancel }], useActionSheet(), texts.title);
};
