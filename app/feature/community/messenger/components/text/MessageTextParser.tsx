import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { HyperLinkParser } from '@/feature/community/messenger/components/text/HyperLinkParser';
import { useParseMentions } from '@/feature/community/messenger/components/text/MentionSearchProvider';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import AnimatedLabel, { type LabelProps } from '@/ui/text/AnimatedLabel';

type Props = Pick<LabelProps, 'style' | 'numberOfLines' | 'testID'> & { text: string; showLink?: boolean };

/** A text with mentions in bold. */
export const MessageTextParser = memo(({ text, showLink = false, style, ...rest }: Props) => (
  <AnimatedLabel testID={getTestID(TEST_ID.LABEL.TEXT, text)} {...rest} style={[styles.text, style]}>
    {useParseMentions(text).map((part, index) => {
      // The parts of the text have no ids, so the index is their key.
      const key = `${index}`;
      if (typeof part !== 'string') {
        return (
          <AnimatedLabel key={key} style={styles.mention}>
            {part.text}
          </AnimatedLabel>
        );
      }
      return showLink ? <HyperLinkParser key={key} text={part} /> : part;
    })}
  </AnimatedLabel>
));

const styles = StyleSheet.create({ text: { fontSize: 17 }, mention: { fontWeight: 'bold' } });
