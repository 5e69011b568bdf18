/** Makes the title of a section a heading below that of its screen. Screen readers go from one to the next. */
export const sectionHeading = { accessibilityRole: 'header', 'aria-level': 2 } as const;
