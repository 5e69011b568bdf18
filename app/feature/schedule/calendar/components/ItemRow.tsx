/*
 * Draws one calendar item with its icon, texts and photos, and puts the complete and delete
 * buttons behind it. The content and the state of the buttons come from `row`, and presses and
 * swipes go back to the owner as callbacks with that same `row`; nothing is changed here. Props
 * are compared by content, so an equal row that was built again is skipped. Functions are equal
 * only if they are identical, so the callbacks must keep their identity for this to work.
 */
import isEqual from 'fast-deep-equal';
import { memo, type Ref } from 'react';
import { type ImageSourcePropType, type ImageStyle, Image as PlatformImage, StyleSheet, View } from 'react-native';
import type { SwipeableMethods } from 'react-native-gesture-handler/ReanimatedSwipeable';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { heightOf, PHOTO } from '@/feature/schedule/calendar/components/rowLayout';
import { SwipeAction } from '@/feature/schedule/calendar/components/SwipeAction';
import type { ItemRow as Row, RowPicture, SubtitleSegment } from '@/feature/schedule/calendar/rows/types';
import { buttonIcons } from '@/ui/buttons/images';
import { Touchable } from '@/ui/buttons/Touchable';
import { Image } from '@/ui/images/Image';
import { closeOpenRow } from '@/ui/list/openRow';
import { SwipeableRow } from '@/ui/list/SwipeableRow';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/**
 * `delete` is a reserved word and can't name a variable, so this color gets another name.
 */
const { dark, delete: red, gray, green5, imagePlaceholder, listSeparatorColor, white } = colorTable.colors;
const texts = strings.calendar;

/** Shows one of the app's own pictures, or a picture from the server. */
const Picture = ({ defaultSource, source, resizeMode, style }: RowPicture & { style: ImageStyle }) => (
  <PlatformImage resizeMode={resizeMode} source={(defaultSource ?? source) as ImageSourcePropType} style={style} />
);

/**
 * Shows plain texts and texts with a small icon side by side. The text itself is the key, so the
 * segments of one row must have different texts.
 */
const Subtitle = ({ segments }: { segments: SubtitleSegment[] }) => {
  // Drops empty segments. They would otherwise take up a gap in the line, and if none is left, the
  // line isn't rendered at all.
  const shown = segments.filter(Boolean);
  if (!shown.length) return null;
  return (
    <View style={styles.subtitle}>
      {shown.map((segment) =>
        typeof segment === 'string' ? (
          <AnimatedLabel key={segment} numberOfLines={2} style={styles.text}>
            {segment}
          </AnimatedLabel>
        ) : (
          <View key={segment.text} style={styles.stat}>
            <Picture {...segment.imageProps} style={styles.statIcon} />
            <AnimatedLabel style={styles.text}>{segment.text}</AnimatedLabel>
          </View>
        ),
      )}
    </View>
  );
};

/**
 * Shows the given photos, followed by the number of further ones: with `more` = 3 the row ends in
 * "+3", with 0 it ends after the last photo.
 */
const Photos = ({ data, more }: { data: RowPicture[]; more: number }) => (
  <View style={styles.photos}>
    {data.map((photo) => (
      <Image key={photo.source?.uri} {...photo} activityIndicatorColor={gray} style={styles.photo} />
    ))}
    {more > 0 && <AnimatedLabel style={styles.text}>{`+${more}`}</AnimatedLabel>}
  </View>
);

type Props = {
  row: Row;
  /** The horizontal padding. */
  insets: number;
  onPress: (row: Row) => void;
  onComplete: (row: Row) => void;
  onDelete: (row: Row) => void;
  /**
   * Gets no row, unlike the other callbacks, so the caller has to bind it to this item.
   */
  onLongPress: () => void;
  onSwipeLeft: (row: Row) => void;
  /** Opens and closes the actions behind the row. */
  menu?: Ref<SwipeableMethods>;
  /**
   * The pressable content of the row, which can be measured. The methods of the swipe container
   * come through `menu` instead.
   */
  ref?: Ref<View>;
};

/** An item of a day. A press opens it, a swipe shows its actions, and a long press starts dragging it to another day. */
export const ItemRow = memo(
  ({ row, insets, onPress, onComplete, onDelete, onLongPress, onSwipeLeft, menu, ref }: Props) => {
    const { allowTotalRedesign } = useFeatureFlags();
    const { title, titleStar, subtitle, icon, targetIcon, images, label, completeOptions, deleteOptions } = row;
    // Only an explicit `false` hides a button; an undefined `visible` shows it. A disabled button
    // stays visible, but is gray and can't be pressed.
    const canComplete = completeOptions.visible !== false;
    // `deleteOptions` may be missing altogether. Then `undefined !== false` is true, and the item
    // gets an enabled delete button.
    const canDelete = deleteOptions?.visible !== false;
    // Becomes `false`, not an empty fragment, if neither button is shown.
    const actions = (canComplete || canDelete) && (
      <>
        {canComplete && (
          <SwipeAction
            color={green5}
            disabled={completeOptions.disabled}
            icon={buttonIcons.checkmark}
            onPress={() => {
              // Close the actions here, because the row can stay in the list after the press and
              // would otherwise remain open.
              closeOpenRow();
              onComplete(row);
            }}
            text={texts.complete}
            title={title}
          />
        )}
        {canDelete && (
          <SwipeAction
            color={red}
            disabled={deleteOptions?.disabled}
            icon={buttonIcons.delete}
            onPress={() => {
              // Closed before the handler runs, as for completing an item.
              closeOpenRow();
              onDelete(row);
            }}
            text={texts.delete}
            title={title}
          />
        )}
      </>
    );

    // The conditions for the label, star and photos use `!!`, because an empty string or a length
    // of 0 would otherwise be rendered itself, and React Native doesn't accept bare text or
    // numbers in a `View`. The photos also need at least one entry in `data`; a positive `more`
    // alone shows nothing.
    return (
      <SwipeableRow actions={actions} onOpen={() => onSwipeLeft(row)} ref={menu}>
        <Touchable
          onLongPress={onLongPress}
          onPress={() => onPress(row)}
          ref={ref}
          style={[styles.row, { height: heightOf(row), paddingHorizontal: insets }]}
        >
          {icon && <Picture {...icon} style={styles.icon} />}
          <View style={[styles.content, row.showDivider && styles.divider]}>
            <View style={styles.line}>
              <View style={styles.texts}>
                {allowTotalRedesign && !!label && <AnimatedLabel style={styles.label}>{label}</AnimatedLabel>}
                <View style={styles.titleLine}>
                  <AnimatedLabel numberOfLines={1} style={styles.title}>
                    {title}
                  </AnimatedLabel>
                  {!!titleStar && (
                    <AnimatedLabel accessibilityLabel={texts.program} style={styles.star}>
                      {titleStar}
                    </AnimatedLabel>
                  )}
                </View>
                <Subtitle segments={subtitle} />
              </View>
              {targetIcon && <Picture {...targetIcon} style={styles.targetIcon} />}
            </View>
            {!!images?.data.length && <Photos {...images} />}
          </View>
        </Touchable>
      </SwipeableRow>
    );
  },
  isEqual,
);

/**
 * The heights depend on each other. `line` is 71 high, which is the label, the title and two lines
 * of text: 16 + 21 + 2 × 17. The icon is outside `line`, so its top margin centers it there: (71 −
 * 36) / 2 is 17.5, rounded to 18. If one of these values changes, adjust the others, and check
 * that the result still fits into `heightOf`.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12, backgroundColor: white },
  icon: { width: 36, height: 36, marginTop: 18 },
  content: { flex: 1, justifyContent: 'center' },
  divider: { borderBottomWidth: 1, borderBottomColor: listSeparatorColor },
  line: { height: 71, flexDirection: 'row', alignItems: 'center', gap: 12 },
  // The line heights are chosen so that a label, a title and two more lines fit into the row.
  texts: { flex: 1 },
  label: { fontSize: 12, lineHeight: 16, color: gray },
  titleLine: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  title: { flexShrink: 1, fontSize: 16, lineHeight: 21, fontWeight: 'bold', color: dark },
  star: { fontSize: 11, color: gray },
  subtitle: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  text: { flexShrink: 1, fontSize: 13, lineHeight: 17, color: gray },
  stat: { flexDirection: 'row', alignItems: 'center', gap: 3 },
  statIcon: { width: 14, height: 14 },
  targetIcon: { width: 22, height: 22, tintColor: gray },
  photos: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingBottom: 12 },
  photo: { width: PHOTO, height: PHOTO, borderRadius: 8, backgroundColor: imagePlaceholder },
});
