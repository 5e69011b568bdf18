import { EveryoneItem } from '@/feature/community/messenger/components/composer/mentions/EveryoneItem';
import { MentionItem } from '@/feature/community/messenger/components/composer/mentions/MentionItem';
import { MentionRenderer } from '@/feature/community/messenger/components/composer/mentions/MentionRenderer';
import { FlatList } from '@/ui/screen/FlatList';
import { FloatingRoom } from '@/ui/screen/useScroller';

type Props = {
  isOpened: boolean;
  close: () => void;
  onMentionClick: (mentionName: string) => void;
  showEveryone: boolean;
  /** The ids of the users. */
  mentions: readonly number[];
};

export const MentionPopUp = ({ isOpened, close, onMentionClick, showEveryone, mentions }: Props) => (
  <MentionRenderer close={close} isOpened={isOpened && (showEveryone || mentions.length > 0)}>
    {/* No floating button covers this list, because it ends above the composer. So it needs no space for one. */}
    <FloatingRoom value={0}>
      <FlatList
        ListHeaderComponent={showEveryone ? <EveryoneItem onPress={onMentionClick} /> : undefined}
        data={mentions}
        keyExtractor={String}
        contentContainerStyle={{ paddingVertical: 4 }}
        keyboardDismissMode="none"
        keyboardShouldPersistTaps="always"
        renderItem={({ item }) => <MentionItem onPress={onMentionClick} userId={item} />}
        showsVerticalScrollIndicator={false}
      />
    </FloatingRoom>
  </MentionRenderer>
);
