import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { externalLinks } from '@/core/externalLinks/externalLinks';
import { useAppSelector } from '@/core/store/select';
import { CardMessage } from '@/feature/community/messenger/components/cards/CardMessage';
import { decode } from '@/feature/community/messenger/components/cards/decode';
import { getEditOrMainMessage } from '@/feature/community/messenger/selectors/messages';
import type { LinkInfo as LinkPreview, MessageId } from '@/feature/community/messenger/types';
import { LinkText } from '@/ui/buttons/LinkText';
import { Image } from '@/ui/images/Image';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const LinkInfo = ({ linkInfo: { title, description, imageUrl, url = '' } }: { linkInfo: LinkPreview }) => {
  if (!title && !description && !imageUrl) return null;
  // The linked page decides which address its preview opens. Only web addresses are allowed, because other addresses could open
  // another app.
  const open = /^https?:\/\//i.test(url) ? () => externalLinks.openLink(url) : undefined;
  return (
    <View style={styles.box}>
      {!!title && <LinkText onPress={open} text={decode(title)} />}
      {!!description && <AnimatedLabel style={styles.description}>{decode(description)}</AnimatedLabel>}
      {!!imageUrl && <Image resizeMode="cover" source={{ uri: imageUrl }} style={styles.picture} />}
    </View>
  );
};

/** A text that contains a link, with a preview of the linked page. */
export const LinkPreviewMessage = ({ id }: { id: MessageId }) => {
  const linkInfo = useAppSelector(getEditOrMainMessage(id))?.linkInfo;
  return <CardMessage id={id}>{linkInfo && <LinkInfo linkInfo={linkInfo} />}</CardMessage>;
};

const { dark, lightGrayBorder1 } = colorTable.colors;

const styles = StyleSheet.create({
  box: { padding: 8, borderWidth: 1, borderRadius: 8, borderColor: lightGrayBorder1 },
  description: { marginTop: 2, fontSize: 14, color: dark },
  picture: { width: '100%', marginTop: 5, aspectRatio: 16 / 9 },
});
