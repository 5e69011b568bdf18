import { colorTable } from '@/common/theme/colorTable';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import { searchBarImages } from '@/ui/inputs/search/images';
import { type SearchBarProps, SearchField } from '@/ui/inputs/search/SearchField';

const { dark, gray7, graphListText, grayAluminium, lightGray4, white } = colorTable.colors;

/** The search field above a list. The search itself is done by the parent. */
export const SearchBar = (props: SearchBarProps) => {
  const ground = props.dark ? graphListText : lightGray4;
  return (
    <SearchField
      {...props}
      followsValue
      look={{
        ground,
        Input: StyledTextInput,
        images: searchBarImages,
        iconColor: grayAluminium,
        placeholderColor: props.dark ? grayAluminium : gray7,
        frameStyle: { height: 40, borderRadius: 20, backgroundColor: ground },
        inputStyle: { fontSize: 17, color: props.dark ? white : dark },
      }}
    />
  );
};
