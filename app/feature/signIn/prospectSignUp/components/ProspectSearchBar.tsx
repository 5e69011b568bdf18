/*
 * Wraps the shared search field and gives it a rounded frame with colours for a dark or a light
 * background.
 */
import { colorTable } from '@/common/theme/colorTable';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import { searchBarImages } from '@/ui/inputs/search/images';
import { type SearchBarProps, SearchField } from '@/ui/inputs/search/SearchField';

const { gray7, gray18, graphListText, grayAluminium, lightGray4, white } = colorTable.colors;

/** The search field of the redesigned sign-up. It has a border. */
export const ProspectSearchBar = (props: SearchBarProps) => {
  // Used for both the field's `ground` and the background of its frame, so that the two match.
  const ground = props.dark ? graphListText : lightGray4;
  // The caller's props are spread first, so `followsValue` and `look` are fixed here and can't be
  // overridden.
  return (
    <SearchField
      {...props}
      followsValue
      look={{
        ground,
        Input: StyledTextInput,
        images: searchBarImages,
        iconColor: grayAluminium,
        placeholderColor: props.dark ? gray7 : grayAluminium,
        frameStyle: { height: 40, borderWidth: 1, borderRadius: 20, borderColor: gray18, backgroundColor: ground },
        inputStyle: { fontSize: 17, color: props.dark ? white : grayAluminium },
      }}
    />
  );
};
