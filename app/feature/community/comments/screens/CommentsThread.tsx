import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { HideTalkingHead } from '@/feature/community/chatHead/components/HideTalkingHead';
import { reactOnComment, sendComment } from '@/feature/community/comments/actions';
import { CommentComposer } from '@/feature/community/comments/components/CommentComposer';
import { CommentsList } from '@/feature/community/comments/components/CommentsList';
import { createCommentDataKey } from '@/feature/community/comments/keys';
import { selectCommentFormatedReactions, selectCommentUserInfo } from '@/feature/community/comments/selectors';
import { hidesPopUp } from '@/ui/conversation/reactions/popUp';
import { ReactionProviderView } from '@/ui/conversation/reactions/ReactionProviderView';
import { Card } from '@/ui/form/Card';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { FeatureFlagAccessibility } from '@/ui/text/FeatureFlagAccessibility';

/** The screen with all comments on one item, and with a text field for new ones. */
export const CommentsThread = ({ route }: ScreenProps<'CommentsThread'>) => {
  const { attachTo, type, attachToUser } = route.params;
  const item = { attachTo, type, attachToUser };
  const dispatch = useDispatch();
  return (
    <FeatureFlagAccessibility>
      <View style={styles.screen}>
        <Header {...buildHeaderProps({ headerTitle: strings.messenger.comments, headerLeft: <BackButton /> })} />
        <ReactionProviderView
          onReactionSelected={(reaction, id) => dispatch(reactOnComment(reaction, id, item))}
          reactionsSelector={selectCommentFormatedReactions}
          renderContent={(value) => (
            <View {...hidesPopUp(value)} style={styles.fill}>
              <Card>
                <KeyboardAvoidingContainer>
                  <View style={styles.fill}>
                    <CommentsList {...item} />
                  </View>
                  <CommentComposer
                    list={createCommentDataKey(attachTo, type)}
                    onSend={(text) => dispatch(sendComment(text, item))}
                  />
                </KeyboardAvoidingContainer>
              </Card>
            </View>
          )}
          userInfoSelector={selectCommentUserInfo}
        />
        <HideTalkingHead />
      </View>
    </FeatureFlagAccessibility>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  fill: { flex: 1 },
});
