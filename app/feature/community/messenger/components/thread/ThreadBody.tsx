/*
 * Lays out a thread's screen: the header on top, then the list of messages with the composer below
 * it, and finally the overlays for the camera and videos. `ThreadContexts` surrounds everything,
 * so the header, list, composer and overlays share one set of context values. The reactions
 * surround only the card with the list and composer.
 */
import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { colorTable } from '@/common/theme/colorTable';
import { ThreadComposer } from '@/feature/community/messenger/components/composer/ThreadComposer';
import { CameraOverlay } from '@/feature/community/messenger/components/files/CameraOverlay';
import { VideoOverlay } from '@/feature/community/messenger/components/files/VideoOverlay';
import { ThreadContexts } from '@/feature/community/messenger/components/thread/ThreadContexts';
import { ThreadMessageList } from '@/feature/community/messenger/components/thread/ThreadMessageList';
import { ThreadReactions } from '@/feature/community/messenger/components/thread/ThreadReactions';
import { Card } from '@/ui/form/Card';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';

type Props = {
  threadId: number;
  header: ReactElement;
  /** Shown while the thread has no messages. */
  EmptyScreenComponent: ReactElement;
  /**
   * Removes the composer. The list is then the lowest element, so it takes over the safe area's
   * bottom inset, which its `SafeAreaView` otherwise leaves out.
   */
  isReadOnly: boolean;
};

/** The body of a thread's screen, for private threads and groups. */
export const ThreadBody = ({ threadId, header, EmptyScreenComponent, isReadOnly }: Props) => (
  <ThreadContexts>
    <View style={styles.screen}>
      {header}
      <ThreadReactions>
        <Card>
          <KeyboardAvoidingContainer>
            <SafeAreaView edges={isReadOnly ? ['bottom'] : []} style={styles.list}>
              <ThreadMessageList EmptyScreenComponent={EmptyScreenComponent} threadId={threadId} />
            </SafeAreaView>
            {!isReadOnly && <ThreadComposer threadId={threadId} />}
          </KeyboardAvoidingContainer>
        </Card>
      </ThreadReactions>
      <CameraOverlay threadId={threadId} />
      <VideoOverlay />
    </View>
  </ThreadContexts>
);

/**
 * The list needs `flex: 1` to take the height that the composer leaves free.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  list: { flex: 1 },
});
