import { colorTable } from '@/common/theme/colorTable';
import { xolSearchBarImages } from '@/ui/inputs/search/reimagine/images';
import { type SearchBarProps, SearchField } from '@/ui/inputs/search/SearchField';
import { UnderlineTextInput } from '@/ui/inputs/search/UnderlineTextInput';

const { divider, graphListText, grayAluminium, placeholderTextColor, white } = colorTable.colors;

/** The search field of the club screens. It has the same props as `SearchBar`. */
export const XolSearchBar = (props: SearchBarProps) => {
  const ground = props.dark ? graphListText : white;
  return (
    <SearchField
      {...props}
      look={{
        ground,
        Input: UnderlineTextInput,
        images: xolSearchBarImages,
        iconColor: placeholderTextColor,
        placeholderColor: props.dark ? grayAluminium : placeholderTextColor,
        frameStyle: { height: 38, borderRadius: 5, borderWidth: 1, borderColor: divider, backgroundColor: ground },
        inputStyle: {
          borderBottomWidth: 0,
          fontSize: 13,
          fontWeight: '500',
          color: props.dark ? white : placeholderTextColor,
        },
      }}
    />
  );
};
