/*
 * Draws the app's search field by giving `SearchField` a fixed look and letting the caller's props
 * pass through. The spread comes first, so `followsValue` and `look` can't be overridden from
 * outside.
 */
import { colorTable } from '@/common/theme/colorTable';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import { searchBarImages } from '@/ui/searchBar/images';
import { type SearchBarProps, SearchField } from '@/ui/searchBar/SearchField';

/**
 * This `dark` is a text colour, while `props.dark` below is the flag that chooses between the
 * colours.
 */
const { dark, gray7, graphListText, grayAluminium, lightGray4, white } = colorTable.colors;

/** The search field above a list. What is searched is up to the screen. */
export const SearchBar = (props: SearchBarProps) => (
  <SearchField
    {...props}
    followsValue
    look={{
      Input: StyledTextInput,
      images: searchBarImages,
      iconColor: grayAluminium,
      placeholderColor: props.dark ? grayAluminium : gray7,
      frameStyle: { height: 40, borderRadius: 20, backgroundColor: props.dark ? graphListText : lightGray4 },
      inputStyle: { fontSize: 17, color: props.dark ? white : dark },
    }}
  />
);
