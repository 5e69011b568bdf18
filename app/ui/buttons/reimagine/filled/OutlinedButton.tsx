/*
 * Draws a `ButtonBase` with a thin outline and a transparent background.
 */
import { useMemo } from 'react';
import { ButtonBase, type ButtonProps } from '@/ui/buttons/reimagine/filled/ButtonBase';
import { createOutlineStyle } from '@/ui/buttons/reimagine/filled/buttonStyles';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { textOf } from '@/ui/text/AnimatedLabel';

/**
 * The style depends on `buttonStyle` alone, so it is rebuilt only when that object changes.
 */
export const OutlinedButton = ({ buttonStyle, testID, ...rest }: ButtonProps) => (
  <ButtonBase
    {...rest}
    buttonStyle={useMemo(() => createOutlineStyle(buttonStyle), [buttonStyle])}
    testID={getTestID(testID) ?? getTestID(TEST_ID.BUTTONS.STYLED_BUTTON, textOf(rest.children))}
  />
);
