/** Makes the title of a section a heading below the screen's title. Screen readers can jump from heading to heading. */
export const sectionHeading = { accessibilityRole: 'header', 'aria-level': 2 } as const;
