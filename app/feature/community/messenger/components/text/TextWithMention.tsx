import { useAppSelector } from '@/core/store/select';
import { MentionSearchProvider } from '@/feature/community/messenger/components/text/MentionSearchProvider';
import { MessageTextParser } from '@/feature/community/messenger/components/text/MessageTextParser';
import { isMentionAvailable } from '@/feature/community/messenger/selectors/threads';
import AnimatedLabel, { type LabelProps } from '@/ui/text/AnimatedLabel';

type Props = Pick<LabelProps, 'style' | 'numberOfLines'> & {
  /** Left out while a new message has no recipients. */
  threadId?: number;
  text: string;
};

/** A text in which the names that can be mentioned in the thread are highlighted. */
export const TextWithMention = ({ threadId, text, style, ...rest }: Props) => {
  const canMention = useAppSelector((state) => threadId !== undefined && isMentionAvailable(threadId)(state));
  if (threadId === undefined || !canMention) {
    return (
      <AnimatedLabel {...rest} style={[{ fontSize: 17 }, style]}>
        {text}
      </AnimatedLabel>
    );
  }
  return (
    <MentionSearchProvider threadId={threadId}>
      <MessageTextParser {...rest} style={style} text={text} />
    </MentionSearchProvider>
  );
};

/** Renders the text of an input field while the user types. */
export const InputText = ({ threadId, message }: { threadId?: number; message: string }) => (
  <TextWithMention text={message} threadId={threadId} />
);
