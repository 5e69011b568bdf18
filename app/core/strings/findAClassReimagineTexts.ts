import { findAClassTexts } from './findAClassTexts';

const { buttons, classDetails, filter } = findAClassTexts;

/** The texts of the redesigned class finder and class details: the classic texts, some of them replaced. */
export const findAClassReimagineTexts = {
  ...findAClassTexts,
  upcomingClasses: 'Upcoming Classes',
  findAClass: 'Find a Class',
  findClasses: 'Find Classes',
  availableClasses: 'Available Classes',
  classBooked: 'Class Booked',
  entryDeleted: 'Entry has been deleted',
  virtual: 'Virtual',
  sessionCredit: 'Session Credit',
  seeMore: { see: 'See', moreClass: 'More' },
  buttons: { ...buttons, classBook: 'Book', classBooked: 'Booked', classFull: 'Full' },
  classDetails: {
    ...classDetails,
    termsAndConditionsPart1: 'By clicking Agree and Book, you agree to the\n',
    cancelBooking: 'CANCEL BOOKING',
    leaveWaitlistButton: 'LEAVE WAITLIST',
  },
  filter: {
    ...filter,
    resetFilters: 'Reset Filters',
    locationSearchBarPlaceholder: 'Search by location',
    classTypeSearchBarPlaceholder: 'Search by class',
    applyFilterButton: 'APPLY FILTER',
    viewMore: 'View More',
    location: 'Location',
    instructor: 'Select Instructor',
    classType: 'Class type',
    timeOfDay: 'Time of the day',
  },
};
